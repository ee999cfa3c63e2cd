import {getLogger, type NamespacedLogger} from './logger'
import type {APP_ACTIONS_ARRAY, Namespace, NAMESPACES_ACTIONS} from './namespaces'

/** Editors suggest the actions of the namespace, but any string is allowed. */
type ActionOf<N extends Namespace> = (typeof NAMESPACES_ACTIONS)[N][number] | (typeof APP_ACTIONS_ARRAY)[number] | (string & {})

export const getTypedLogger = <N extends Namespace>(namespace: N) => getLogger(namespace) as NamespacedLogger<ActionOf<N>>

export const AppLogger = getTypedLogger('DUVE_R4')
export const AppSetupLogger = getTypedLogger('APP_SETUP')
export const AuthenticationLogger = getTypedLogger('AUTHENTICATION')
export const ExternalAuthLogger = getTypedLogger('EXTERNAL_AUTH')
export const StoreLogger = getTypedLogger('REDUX')
export const AnalyticsLogger = getTypedLogger('ANALYTICS')
export const NavigationLogger = getTypedLogger('NAVIGATION')
export const DownloadLogger = getTypedLogger('DOWNLOAD')
export const DuplicateDownloadsLogger = getTypedLogger('DUPLICATE_DOWNLOADS')
export const WebviewLogger = getTypedLogger('WEBVIEW_LOG')
export const ViewerLogger = getTypedLogger('VIEWER')
export const MediaPlayerLogger = getTypedLogger('MEDIAPLAYER')
export const LectoroLogger = getTypedLogger('LXSDK')
export const AdvertisementsLogger = getTypedLogger('ADVERTISEMENTS')
export const BookmarksLogger = getTypedLogger('BOOKMARK')
export const InAppMessagesLogger = getTypedLogger('IN_APP_MESSAGES')
export const OnDeviceWebappLogger = getTypedLogger('ON_DEVICE_WEBAPP')
export const NotificationsLogger = getTypedLogger('NOTIFICATIONS')
export const CMPLogger = getTypedLogger('CMP')
export const FeedbackLogger = getTypedLogger('FEEDBACK')
