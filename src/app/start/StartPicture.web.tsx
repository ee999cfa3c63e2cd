import type {ImageStyle} from 'react-native'

import {LOADING_IMAGE_FILENAME} from '#/core/constants'
import {getAssetPath} from '#/core/file-system/app-paths'
import {PackagedImage} from '#/ui/PackagedImage'

/** Lies exactly on the sign that the page shows before any script has run (scripts/build-web.ts). */
export const StartPicture = () => <PackagedImage path={getAssetPath(LOADING_IMAGE_FILENAME)} style={sign} />

/** Milliseconds in which the application usually follows, so that no other picture needs to come between. */
export const START_PICTURE_STAYS = 500

const sign = {position: 'fixed', inset: 0, margin: 'auto', width: 72, height: 72} as unknown as ImageStyle
