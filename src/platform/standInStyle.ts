/** The common CSS of the simulated system dialogs and third-party pages, for use inside a rule. */
export const STAND_IN_STYLE = `
  --line: light-dark(#dfe2e8, #3a3d44);
  --accent: light-dark(#075fd6, #54c0ee);
  color: light-dark(#151515, #f2f2f2);
  font: 16px/1.5 system-ui, sans-serif;
  overflow-wrap: anywhere;
  h1, h2 { font-weight: 600; line-height: 1.3; }
  h1 { font-size: 20px; margin: 0 0 12px; }
  h2 { font-size: 16px; margin: 28px 0 4px; }
  p, ol { margin: 0 0 16px; }
  small { color: light-dark(#636974, #a1a6af); font-size: 13px; }
  table { border-collapse: collapse; margin: 0 0 16px; width: 100%; }
  td { border-top: 1px solid var(--line); padding: 10px 0; }
  tr:first-child td { border-top: 0; }
  td:last-child { font-variant-numeric: tabular-nums; text-align: right; }
  button, input { border: 1px solid var(--line); border-radius: 12px; box-sizing: border-box; color: inherit;
    display: block; font: inherit; margin-top: 12px; padding: 12px 14px; width: 100%; }
  button { background: none; color: var(--accent); cursor: pointer; }
  button.main { background: light-dark(#075fd6, #0060a9); border-color: transparent; color: #fff; }
  input { background: none; margin-top: 4px; }
  :focus-visible { outline: 2px solid var(--accent); outline-offset: 2px; }`;
