import {moveToForeground, moveToBackground} from './app-state'
import {callableModules} from './environment'
import {host, isIos, later} from './host'
import {NativeModule} from './objects'
import {stub} from './stub'

/** Simulates a user who signs in on the publisher's login page. Returns the link that leads back to the app. */
const signIn = (page: string) => host.sendForm(page, {email: 'ida@quillet.invalid', password: 'night train'})

/**
 * The function that opens the login page. On iOS, its result contains the link that leads back to the app. On Android, the system
 * opens the app with this link.
 */
const onSystem = isIos
  ? {openAuthSessionAsync: async (page: string) => ({type: 'success', url: await signIn(page)})}
  : {
      openBrowserAsync: async (page: string) => {
        void later(undefined).then(async () => {
          moveToBackground()
          const url = await signIn(page)
          callableModules.RCTDeviceEventEmitter!().emit!('url', {url})
          moveToForeground()
        })
        return {type: 'opened'}
      },
    }

export const browserModule = stub(Object.assign(new NativeModule(), onSystem))
