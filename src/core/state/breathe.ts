/** Lets the screen draw and touches through in the middle of long work. */
export const breathe = () => new Promise<void>(resolve => setTimeout(resolve, 0));
