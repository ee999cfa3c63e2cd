export {mockMessaging as pushMessaging} from './push-mock'
