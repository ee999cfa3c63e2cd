import {DOCUMENTS_DIR} from '#/core/file-system/paths'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'

export const IS_UAT_BUILD = buildSettings.UAT === 'true'
/** Treats all users as developers. */
export const FORCE_IS_DEVELOPER = buildSettings.FORCE_IS_DEVELOPER === 'true'
export const BRANCH_NAME = buildSettings.BRANCH_NAME || 'unknown branch'
export const COMMIT_HASH = buildSettings.COMMIT_HASH || 'unknown commit hash'
export const PLATFORM_VERSION = `${IS_UAT_BUILD ? 'UAT_' : ''}${device.appVersion || 'unknown platform version'}`
export const PLATFORM_NAME = 'duver4'

/** Prefix of all keys that the app writes to the key-value store, followed by "_". A full reset removes these keys only. */
export const ASYNC_STORAGE_PREFIX = `ORBEL${buildSettings.CLIENT}${buildSettings.BRAND}`
/** URL scheme of the app's own links. It is fixed in the build, even if the user can choose another newspaper in the app. */
export const APP_DEEPLINK_URL_PREFIX = `orb${buildSettings.CLIENT}${buildSettings.BRAND}://`.toLowerCase()
export const ON_DEVICE_WEBAPP_PREFIX = 'on_device_webapp'

/** Path of the folder with everything that was downloaded or generated on the device. Without "file://". */
export const DATA_DIR = `${DOCUMENTS_DIR}/data`
/** The folder that web views may read. */
export const ALLOW_FILE_ACCESS = `file://${DATA_DIR}/data/`
/** A reader engine is the publisher's script that renders digital editions. It is complete if its folder has these entries. */
export const IMPORTANT_NG_ASSETS = ['', '/css', '/fonts', '/page_handler_v4.js']
export const LOADING_IMAGE_FILENAME = 'loadingLogo.png'
export const SPLASH_IMAGE_FILENAME = 'splashLogo.png'

export const NUM_RETRIES = 1
export const NUM_RETRIES_FILE_DOWNLOAD = 2
/**
 * In milliseconds. If the last attempt to download a file started longer ago than this, the file's retries are counted from zero
 * again.
 */
export const AUTHORISATION_LIFE_TIME = 10 * 60 * 1000
export const ORBEL_CHECKSUM_VALIDATION_HEADER = 'x-amz-meta-orbel-md5-checksum'

/** Global functions with which the publisher's web pages receive messages from the app. */
export const DEFAULT_APP_MESSAGE_RECEIVER = 'orbelAppMessageReceiver'
export const ORBELAPPSDK_MESSAGE_RECEIVER = 'orbelAppSdkMessageReceiver'

export const NAVIGATION_HEADER_HEIGHT = 55
/**
 * Headers have a fixed height. With a larger system font, button labels and page numbers in them grow by at most this factor, so that
 * they aren't cut off.
 */
export const MAX_HEADER_TEXT_SCALE = 1.5
export const ARTICLE_VIEWER_HEADER_HEIGHT = 44
export const ARTICLE_VIEWER_FOOTER_HEIGHT = 49
/** Size of the close icon in modals. */
export const ICON_SIZE = 24
/** Coordinates on replica pages (printed pages) are fractions of the page's width or height, multiplied by this number. */
export const COORD_PAGE_SIZE = 100_000
/**
 * The last visible card of a carousel must be cut off, so that the user sees that they can scroll. The visible part must be
 * between these fractions of the card's width.
 */
export const LOWER_CP_FRACTION_BOUND = 0.2
export const UPPER_CP_FRACTION_BOUND = 0.8

/** Reading events that are older than this no longer count for the rate-the-app survey. */
export const SURVEY_EXPIRATION_DAYS = 30
