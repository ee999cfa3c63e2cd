export {standInMessaging as pushMessaging} from './push-stand-in'
