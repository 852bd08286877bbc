/** Whether animations can run without the JavaScript thread. */
export const HAS_NATIVE_DRIVER: boolean = true;
