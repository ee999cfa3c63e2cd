import type {ImageSourcePropType} from 'react-native'

import type {AudioTrack} from '#/core/audio/audio-track'
import {config} from '#/core/config/config'
import {getAssetPath, getNativeAssetPath, isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'
import {pathExists} from '#/core/file-system/files'
import {stripFileUri} from '#/core/file-system/paths'
import {fileAddress} from '#/platform/files'

/** The picture of what has none of its own: an address, or a picture of the title by its name. */
export function getFallbackArtwork({forOs = false} = {}) {
  const name = config.audioPlayer.fallback?.artwork || 'appIcon.png'
  if (isHttpOrHttpsProtocol(name)) return name
  return forOs ? getNativeAssetPath(name) : getAssetPath(name)
}

/** Nothing for a file that isn't there any more. */
async function findArtwork(artwork: AudioTrack['artwork']) {
  if (typeof artwork !== 'string' || isHttpOrHttpsProtocol(artwork)) return artwork || undefined
  return artwork && (await pathExists(stripFileUri(artwork))) ? fileAddress(artwork) : undefined
}

/** For the system's own controls, and for the application. */
export async function getArtworks({artwork}: AudioTrack) {
  const found = await findArtwork(artwork)
  const inApp = found ?? getFallbackArtwork()
  return {
    artwork: found ?? getFallbackArtwork({forOs: true}),
    inAppArtwork: (typeof inApp === 'string' ? {uri: inApp} : inApp) as ImageSourcePropType,
  }
}
