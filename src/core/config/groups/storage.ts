/** Downloads and storage on the device. */
export interface StorageConfig {
  /** Free space in bytes that a download needs to start. */
  minimumFreeSpace: number
  /** The numbers that developers can choose from. The second one is the default for all users. */
  numberOfPagesToDownloadBeforeOpening: number[]
  /** Pages that the reader renders in advance on each side of the current one. */
  numberOfPreLoadingPages: ByDeviceClass
  /** Number of parallel file downloads. */
  numberOfConcurrentTasks: ByDeviceClass
  purging: PurgingRule
  automaticDownload: {
    /** Whether the app offers automatic downloads. */
    isEnabled: boolean
    defaultEnabled: boolean
    defaultMobileDataEnabled: boolean
  }
}

/** Values for slow and fast devices. `dev` lists the values that developers can choose from. */
interface ByDeviceClass {
  lowEnd: number
  highEnd: number
  dev: number[]
}

export interface PurgingRule {
  /** If true, editions older than `days` are removed. Otherwise, all but the newest `number` editions are removed. */
  isPurgeByDate: boolean
  days: number
  number: number
}

export const storageDefaults: StorageConfig = {
  minimumFreeSpace: 200_000_000,
  numberOfPagesToDownloadBeforeOpening: [1, 2, 5, 10, 20, 50, 100, 9999],
  numberOfPreLoadingPages: {lowEnd: 1, highEnd: 2, dev: [0, 1, 2, 5, 10, 20, 30, 40, 50, 9999]},
  numberOfConcurrentTasks: {lowEnd: 3, highEnd: 15, dev: [1, 2, 3, 5, 6, 7, 8, 9, 10, 12, 15, 17, 20, 25, 50, 75, 100]},
  purging: {isPurgeByDate: true, days: 7, number: 2},
  automaticDownload: {isEnabled: true, defaultEnabled: true, defaultMobileDataEnabled: false},
}
