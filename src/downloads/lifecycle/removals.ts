const running = new Set<Promise<unknown>>()

/**
 * Wraps a function that removes files. New downloads wait until the removal has ended, because it could delete their first files.
 */
export const removing =
  <Parameters extends unknown[], Result>(remove: (...parameters: Parameters) => Promise<Result>) =>
  (...parameters: Parameters): Promise<Result> => {
    const removal = remove(...parameters)
    running.add(removal)
    const forget = () => void running.delete(removal)
    removal.then(forget, forget)
    return removal
  }

export const waitForRemovals = () => Promise.allSettled(running)
