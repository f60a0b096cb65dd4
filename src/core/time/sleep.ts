export const sleep = (milliseconds: number) => new Promise<void>(resolve => setTimeout(resolve, milliseconds));

/** Pauses long work for a moment, so that the app can draw the screen and react to touches. */
export const yieldToUi = () => sleep(0);
