import {appState} from './app-state'

export const waitForNextActivation = () =>
  new Promise<void>(resolve => {
    const unsubscribe = appState.onChange(state => {
      if (state !== 'active') return
      unsubscribe()
      resolve()
    })
  })

/**
 * Retries a failed read when the app becomes active. After a restart of the phone, the app may run in the background before the
 * user has unlocked the phone. Files and keys can't be read then.
 */
export async function retryWhenActive<Result>(read: () => Promise<Result>) {
  try {
    return await read()
  } catch (error) {
    if (appState.getCurrent() === 'active') throw error
    await waitForNextActivation()
    return read()
  }
}
