import {EAnalyticsEvent} from '#/core/events/event-names'
import {TIMER_ACTIONS} from '#/core/logging/namespaces'

type TimerName = keyof typeof TIMER_ACTIONS

/** How an event is logged. For `COUNTER`, only the number of occurrences is logged. */
export type AnalyticsEventMapping =
  | {type: 'COUNTER'; action: 'INCREMENT'}
  | {type: 'TIMER'; timerName: TimerName; action: 'START' | 'END'}
  | {type: 'LOG'; level: 'debug' | 'info' | 'warning' | 'error'}
  | {type: 'IGNORE'}

const COUNTER: AnalyticsEventMapping = {type: 'COUNTER', action: 'INCREMENT'}

const timers: [EAnalyticsEvent, TimerName, 'START' | 'END'][] = [
  [EAnalyticsEvent.STARTED_ONBOARDING_FLOW, TIMER_ACTIONS.ONBOARDING_FLOW, 'START'],
  [EAnalyticsEvent.FINISHED_ONBOARDING_FLOW, TIMER_ACTIONS.ONBOARDING_FLOW, 'END'],
  [EAnalyticsEvent.STARTED_FEATURE_DISCOVERY_FLOW, TIMER_ACTIONS.DISCOVERY_FLOW, 'START'],
  [EAnalyticsEvent.FINISHED_FEATURE_DISCOVERY_FLOW, TIMER_ACTIONS.DISCOVERY_FLOW, 'END'],
  [EAnalyticsEvent.PURGING_STARTED, TIMER_ACTIONS.PURGING, 'START'],
  [EAnalyticsEvent.PURGING_ENDED, TIMER_ACTIONS.PURGING, 'END'],
]

const logged = {
  error: [EAnalyticsEvent.STATE_LOAD_ERROR],
  warning: [
    EAnalyticsEvent.NAVIGATE_NAVIGATOR_MISSING,
    EAnalyticsEvent.NEXTGEN_STATE_DEVICE_MISMATCH,
    EAnalyticsEvent.LOAD_PUBLICATION_COORDINATES_FAILED,
    EAnalyticsEvent.RR_OUT_OF_MEMORY,
    EAnalyticsEvent.RR_PAGE_PART_LOAD_ERROR,
    EAnalyticsEvent.RR_UNKNOWN_EVENT,
  ],
  debug: [EAnalyticsEvent.MEDIAPLAYER_TRACK_ALREADY_IN_QUEUE, EAnalyticsEvent.MEDIAPLAYER_STATE_CHANGE],
  info: [
    EAnalyticsEvent.CLICKED_SUCCESS_OIDC_MODAL_PRIMARY,
    EAnalyticsEvent.CLICKED_MORE_MODULE_ITEM,
    EAnalyticsEvent.CLICKED_EDITORIAL_SHORTCUT,
    EAnalyticsEvent.FORCE_UPDATE_ALERT_SHOWN,
    EAnalyticsEvent.FORCE_UPDATE_ALERT_BUTTON_PRESSED,
    EAnalyticsEvent.OPENED_MEDIAPLAYER,
    EAnalyticsEvent.CLOSED_MEDIAPLAYER,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_PLAY,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_PAUSE,
    EAnalyticsEvent.QUEUED_MEDIAPLAYER_TRACK,
    EAnalyticsEvent.COMPLETED_MEDIAPLAYER_SETUP,
    EAnalyticsEvent.REMOTE_MEDIAPLAYER_INTERACTION,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_JUMP_FORWARD,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_JUMP_BACKWARD,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_SKIP_NEXT,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_SKIP_PREVIOUS,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_QUEUE_OPEN,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_QUEUE_CLOSE,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_QUEUE_ITEM,
    EAnalyticsEvent.CLICKED_MEDIAPLAYER_QUEUE_REMOVE_ITEM,
    EAnalyticsEvent.VIEWED_MEDIAPLAYER_PLAYER,
    EAnalyticsEvent.VIEWED_MEDIAPLAYER_QUEUE,
    EAnalyticsEvent.CLICKED_BOOKMARK_ICON_ARTICLE_VIEWER,
    EAnalyticsEvent.ADDED_BOOKMARK_ARTICLE,
    EAnalyticsEvent.REMOVED_BOOKMARK_ARTICLE,
    EAnalyticsEvent.OPENED_BOOKMARK_CENTER,
    EAnalyticsEvent.CLICKED_DELETE_ARTICLE_IN_BOOKMARK_CENTER,
    EAnalyticsEvent.CLICKED_BOOKMARKED_ARTICLE,
    EAnalyticsEvent.CLICKED_RESTORE_ARTICLE_IN_BOOKMARK_CENTER,
    EAnalyticsEvent.OPENED_SEARCH,
    EAnalyticsEvent.CLICKED_SEARCH,
    EAnalyticsEvent.CLOSED_SEARCH,
    EAnalyticsEvent.SENT_SEARCH_QUERY,
    EAnalyticsEvent.CLEARED_SEARCH_BAR,
    EAnalyticsEvent.LOADED_SEARCH_RESULTS,
    EAnalyticsEvent.CLICKED_SEARCH_ARTICLE,
    EAnalyticsEvent.RETURN_FROM_BACKGROUND,
    EAnalyticsEvent.STATE_LOADED,
    EAnalyticsEvent.DISPLAY_RATEMYAPP,
    EAnalyticsEvent.ANSWERED_RATEMYAPP,
    EAnalyticsEvent.AUTOMATIC_LOG_OUT,
    EAnalyticsEvent.CLICKED_CROSSAPPNAV,
    EAnalyticsEvent.PURGED,
    EAnalyticsEvent.SOCIAL_SHARING_COMPLETED,
  ],
}

const ignored = [
  EAnalyticsEvent.START_APP,
  EAnalyticsEvent.APP_OPENED,
  EAnalyticsEvent.APP_UPDATE,
  EAnalyticsEvent.GO_TO_BACKGROUND,
  EAnalyticsEvent.ERROR_ALERT_SHOWN,
  EAnalyticsEvent.EXTERNAL_LOGIN_STATUS,
  EAnalyticsEvent.EXTERNAL_LOGOUT_STATUS,
  EAnalyticsEvent.EXTERNAL_LOGIN_SUCCESS,
  EAnalyticsEvent.DOWNLOAD_AUTHORISED,
  EAnalyticsEvent.DOWNLOAD_INITIALISED,
  EAnalyticsEvent.DOWNLOAD_STARTED,
  EAnalyticsEvent.DOWNLOAD_CONFIRMED,
  EAnalyticsEvent.DOWNLOAD_ABORTED,
  EAnalyticsEvent.DOWNLOAD_FAILED,
  EAnalyticsEvent.DOWNLOAD_FILE_RETRY,
  EAnalyticsEvent.DOWNLOAD_CANCELLED,
  EAnalyticsEvent.DOWNLOAD_FORCED_SUCCESS,
  EAnalyticsEvent.DOWNLOAD_FORCED_FAILURE,
  EAnalyticsEvent.CLICKED_UPDATE_EDITION,
  EAnalyticsEvent.CLICKED_DISMISS_UPDATE_EDITION,
  EAnalyticsEvent.UPDATE_EDITION_SUCCESS,
  EAnalyticsEvent.UPDATE_EDITION_FAILED,
  EAnalyticsEvent.CLICKED_ON_CATEGORY_READER,
  EAnalyticsEvent.SWIPED_CATEGORY_READER,
  EAnalyticsEvent.DOWNLOAD_ZIP_FAILED,
  EAnalyticsEvent.CLICKED_PREFERRED_THEME,
  EAnalyticsEvent.CLICKED_CHANGE_LOCATION_PERMISSIONS,
  EAnalyticsEvent.REQUESTED_LOCATION_PERMISSIONS,
  EAnalyticsEvent.MEDIAPLAYER_PROGRESS_UPDATE,
  EAnalyticsEvent.CLICKED_MEDIAPLAYER_TEXT,
  EAnalyticsEvent.CLICKED_MEDIAPLAYER_ARTWORK,
  EAnalyticsEvent.RECEIVED_PLAY_TTS_MESSAGE,
  EAnalyticsEvent.DISPLAYED_IN_APP_MESSAGE,
  EAnalyticsEvent.DISMISSED_IN_APP_MESSAGE,
  EAnalyticsEvent.CLICKED_CTA_IN_APP_MESSAGE,
  EAnalyticsEvent.CLICKED_CLOSE_IN_APP_MESSAGE,
]

const entries: [EAnalyticsEvent, AnalyticsEventMapping][] = [
  ...Object.values(EAnalyticsEvent).map((event): [EAnalyticsEvent, AnalyticsEventMapping] => [event, COUNTER]),
  ...timers.map(([event, timerName, action]): [EAnalyticsEvent, AnalyticsEventMapping] => [
    event,
    {type: 'TIMER', timerName, action},
  ]),
  ...(['error', 'warning', 'debug', 'info'] as const).flatMap(level =>
    logged[level].map((event): [EAnalyticsEvent, AnalyticsEventMapping] => [event, {type: 'LOG', level}]),
  ),
  ...ignored.map((event): [EAnalyticsEvent, AnalyticsEventMapping] => [event, {type: 'IGNORE'}]),
]

/** Maps each analytics event to how it is logged. By default, an event only increments a counter. */
export const analyticsEventMapper = Object.fromEntries(entries) as Readonly<Record<EAnalyticsEvent, AnalyticsEventMapping>>
