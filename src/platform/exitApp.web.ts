import { STAND_IN_STYLE } from './standInStyle';

/**
 * Leaves a dark screen with a button that starts the app again. It is a page of its own, so that everything
 * that still ran in the app ends.
 */
export function exitApp(): void {
  const page = `<!doctype html><html lang="en"><meta charset="utf-8"><title>Closed</title>
<style>body {${STAND_IN_STYLE} color-scheme: dark; background: #000; display: grid; height: 100vh; margin: 0 40px;
place-items: center }</style><body><button class="main" autofocus>Start the app</button>
<script>document.querySelector('button').onclick = () => location.replace(${JSON.stringify(window.location.href)})</script>`;
  window.location.replace(URL.createObjectURL(new Blob([page], { type: 'text/html' })));
}
