import {comeBack, leave} from './app-state'
import {callable} from './environment'
import {host, isIos, later} from './host'
import {NativeModule} from './objects'
import {stub} from './stub'

/** Whoever is sent to the publisher's login page signs in there; the answer leads back into the application. */
const signIn = (page: string) => host.sendForm(page, {email: 'ida@quillet.invalid', password: 'night train'})

/** An iPhone hands the link back to who opened the browser; Android opens the application by it. */
const onSystem = isIos
  ? {openAuthSessionAsync: async (page: string) => ({type: 'success', url: await signIn(page)})}
  : {
      openBrowserAsync: async (page: string) => {
        void later(undefined).then(async () => {
          leave()
          const url = await signIn(page)
          callable.RCTDeviceEventEmitter!().emit!('url', {url})
          comeBack()
        })
        return {type: 'opened'}
      },
    }

export const browserModule = stub(Object.assign(new NativeModule(), onSystem))
