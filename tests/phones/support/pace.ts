// Replaces the preset's mocks of timers, which are too slow for long tests.

// Its clock keeps a record of every call, and React asks at each component.
performance.now = () => Date.now();

// Its frames come without a pause, so that whatever animates takes all the time there is.
const FRAME_TIME = 16;
globalThis.requestAnimationFrame = (draw) => Number(setTimeout(() => draw(Date.now()), FRAME_TIME));

// React notes where each element was made, and the test tool would have it note a hundred calls.
Error.stackTraceLimit = 10;
