const runningRemovals = new Set<Promise<unknown>>()

/**
 * Wraps a function that removes files. New downloads wait until the removal has ended, because it could delete their first files.
 */
export const withNewDownloadsBlocked =
  <Parameters extends unknown[], Result>(remove: (...parameters: Parameters) => Promise<Result>) =>
  (...parameters: Parameters): Promise<Result> => {
    const removal = remove(...parameters)
    runningRemovals.add(removal)
    const stopTracking = () => void runningRemovals.delete(removal)
    removal.then(stopTracking, stopTracking)
    return removal
  }

export const waitForRemovals = () => Promise.allSettled(runningRemovals)
