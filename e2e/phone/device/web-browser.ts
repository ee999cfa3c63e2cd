import {callable} from './environment'
import {host, isIos, later} from './host'
import {NativeModule} from './objects'
import {stub} from './stub'

/** Whoever is sent to the publisher's login page signs in there; the answer leads back into the application. */
const signIn = (page: string) => host.sendForm(page, {email: 'ida@quillet.invalid', password: 'night train'})

const tell = (event: string, facts: object) => callable.RCTDeviceEventEmitter!().emit!(event, facts)

/** An iPhone hands the link back to who opened the browser; Android opens the application by it. */
const onSystem = isIos
  ? {openAuthSessionAsync: async (page: string) => ({type: 'success', url: await signIn(page)})}
  : {
      openBrowserAsync: async (page: string) => {
        void later(undefined).then(async () => {
          tell('appStateDidChange', {app_state: 'background'})
          const url = await signIn(page)
          tell('url', {url})
          tell('appStateDidChange', {app_state: 'active'})
        })
        return {type: 'opened'}
      },
    }

export const browserModule = stub(Object.assign(new NativeModule(), onSystem))
