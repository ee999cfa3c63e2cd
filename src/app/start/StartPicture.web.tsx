import type {ImageStyle} from 'react-native'

import {LOADING_IMAGE_FILENAME} from '#/core/constants'
import {getAssetPath} from '#/core/file-system/app-paths'
import {PackagedImage} from '#/ui/PackagedImage'

/** The logo, at the same position as in the static HTML page (`scripts/build-web.ts`), so that the replacement isn't visible. */
export const StartPicture = () => <PackagedImage path={getAssetPath(LOADING_IMAGE_FILENAME)} style={logoStyle} />

/** Delay before the loading indicator is displayed (ms). The app is usually ready sooner. */
export const LOADING_INDICATOR_DELAY = 500

const logoStyle = {position: 'fixed', inset: 0, margin: 'auto', width: 72, height: 72} as unknown as ImageStyle
