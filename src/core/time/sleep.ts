export const sleep = (milliseconds: number) => new Promise<void>(resolve => setTimeout(resolve, milliseconds));

/** Lets the screen draw and touches through in the middle of long work. */
export const yieldToUi = () => sleep(0);
