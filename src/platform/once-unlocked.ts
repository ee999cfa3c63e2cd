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
 * Started in the background, the application may find files and keys shut: nobody has unlocked the phone since it was
 * switched on. What can't be read then is tried again when somebody looks.
 */
export async function onceUnlocked<Result>(read: () => Promise<Result>) {
  try {
    return await read()
  } catch (error) {
    if (appState.getCurrent() === 'active') throw error
    await untilActive()
    return read()
  }
}
