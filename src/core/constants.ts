import {DOCUMENTS_DIR} from '#/core/file-system/paths'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'

export const IS_UAT_BUILD = buildSettings.UAT === 'true'
/** Makes every user a developer user. */
export const FORCE_IS_DEVELOPER = buildSettings.FORCE_IS_DEVELOPER === 'true'
export const BRANCH_NAME = buildSettings.BRANCH_NAME || 'unknown branch'
export const COMMIT_HASH = buildSettings.COMMIT_HASH || 'unknown commit hash'
export const PLATFORM_VERSION = `${IS_UAT_BUILD ? 'UAT_' : ''}${device.appVersion || 'unknown platform version'}`
export const PLATFORM_NAME = 'duver4'

/** Device keys begin with this and "_"; a full reset removes all of these and no others. */
export const ASYNC_STORAGE_PREFIX = `ORBEL${buildSettings.CLIENT}${buildSettings.BRAND}`
/** So begin links of the application's own, also in a title that the reader chose later. */
export const APP_DEEPLINK_URL_PREFIX = `orb${buildSettings.CLIENT}${buildSettings.BRAND}://`.toLowerCase()
export const ON_DEVICE_WEBAPP_PREFIX = 'on_device_webapp'

/** Everything that was downloaded or made on the device; a plain path. */
export const DATA_DIR = `${DOCUMENTS_DIR}/data`
/** What page views may read. */
export const ALLOW_FILE_ACCESS = `file://${DATA_DIR}/data/`
/** A reader engine is complete when these stand in its folder. */
export const IMPORTANT_NG_ASSETS = ['', '/css', '/fonts', '/page_handler_v4.js']
export const LOADING_IMAGE_FILENAME = 'loadingLogo.png'
export const SPLASH_IMAGE_FILENAME = 'splashLogo.png'

export const NUM_RETRIES = 1
export const NUM_RETRIES_FILE_DOWNLOAD = 2
/** A file's retries count anew after this; milliseconds. */
export const AUTHORISATION_LIFE_TIME = 10 * 60 * 1000
export const ORBEL_CHECKSUM_VALIDATION_HEADER = 'x-amz-meta-orbel-md5-checksum'

/** Global functions of hosted pages that take the application's messages. */
export const DEFAULT_APP_MESSAGE_RECEIVER = 'orbelAppMessageReceiver'
export const ORBELAPPSDK_MESSAGE_RECEIVER = 'orbelAppSdkMessageReceiver'

export const NAVIGATION_HEADER_HEIGHT = 55
export const ARTICLE_VIEWER_HEADER_HEIGHT = 44
export const ARTICLE_VIEWER_FOOTER_HEIGHT = 49
/** Close icon of modals. */
export const ICON_SIZE = 24
/** Coordinates of replica pages count in this part of the page's width or height. */
export const COORD_PAGE_SIZE = 100_000
/** How much of a slider's last, partly shown card may be seen. */
export const LOWER_CP_FRACTION_BOUND = 0.2
export const UPPER_CP_FRACTION_BOUND = 0.8

/** Age after which a reading event no longer counts for the rate-the-app survey. */
export const SURVEY_EXPIRATION_DAYS = 30
