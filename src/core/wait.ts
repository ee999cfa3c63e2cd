export const setTimeoutPromise = (milliseconds: number) => new Promise<void>(resolve => setTimeout(resolve, milliseconds))
