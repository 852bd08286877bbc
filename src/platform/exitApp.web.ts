/**
 * Leaves a dark screen with a button that starts the app again. It is a page of its own, so that everything
 * that still ran in the app ends.
 */
export function exitApp(): void {
  const page = `<!doctype html><html lang="en"><meta charset="utf-8"><title>Closed</title>
<body style="display:grid;place-items:center;height:100vh;margin:0;background:#000">
<button style="font:16px sans-serif;padding:12px 20px;border-radius:8px" autofocus>Start the app</button>
<script>document.querySelector('button').onclick = () => location.replace(${JSON.stringify(window.location.href)})</script>`;
  window.location.replace(URL.createObjectURL(new Blob([page], { type: 'text/html' })));
}
