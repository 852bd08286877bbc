/** Whether an animation can run without the script thread. */
export const HAS_NATIVE_DRIVER: boolean = true;
