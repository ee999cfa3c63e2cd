import {comeBack, leave} from './app-state'
import {callable} from './environment'
import {host, isIos, later} from './host'
import {NativeModule} from './objects'
import {stub} from './stub'

/** The user signs in on the publisher's login page. Returns the link that leads back to the app. */
const signIn = (page: string) => host.sendForm(page, {email: 'ida@quillet.invalid', password: 'night train'})

/** iOS returns the link to the caller that opened the browser. Android opens the app with it. */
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
