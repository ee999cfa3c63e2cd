import {consentFaults} from './consent-platform'
import {notificationShade} from './notification-centre'
import {pushSender} from './push-messaging'
import {recordedCalls} from './recorded-calls'
import {secondPushSender} from './second-push-provider'

/** For a browser's console and for journeys: what outside services were given, and messages as they would send them. */
export const exposeStandIns = () =>
  Object.assign(globalThis, {standIns: {recordedCalls, pushSender, notificationShade, secondPushSender, consentFaults}})
