import {appState} from './app-state'

const untilActive = () =>
  new Promise<void>(resolve => {
    const stop = appState.onChange(state => {
      if (state !== 'active') return
      stop()
      resolve()
    })
  })

/**
 * Files and keys can't be read if the app starts in the background before the phone has been unlocked for the first time. In this
 * case, this retries when the app becomes active.
 */
export async function retryWhenActive<Result>(read: () => Promise<Result>) {
  try {
    return await read()
  } catch (error) {
    if (appState.getCurrent() === 'active') throw error
    await untilActive()
    return read()
  }
}
