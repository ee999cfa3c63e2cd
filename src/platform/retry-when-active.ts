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
 * Retries a failed read when the app becomes active. Until the phone has been unlocked for the first time, files and keys can't
 * be read, but the app may already run in the background.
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
