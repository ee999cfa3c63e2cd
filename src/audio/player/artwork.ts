import type {AudioTrack} from '#/core/audio/audio-track'
import {config} from '#/core/config/config'
import {getAssetPath, isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'
import {pathExists} from '#/core/file-system/files'
import {stripFileUri} from '#/core/file-system/paths'
import {getBundledImage} from '#/platform/bundled-image'
import {fileAddress} from '#/platform/files'

const packedArtwork = 'appIcon.png'

/** The fallback for tracks without artwork: a URL, or the path of an image that is bundled with the app. */
export function getFallbackArtwork() {
  const name = config.audioPlayer.fallback?.artwork || packedArtwork
  return isHttpOrHttpsProtocol(name) ? name : getAssetPath(name)
}

/** The artwork of a track and its fallbacks, in the order in which they are tried. The last one is also available offline. */
export const getArtworkChoices = (address?: string) => [...new Set([address, getFallbackArtwork(), getAssetPath(packedArtwork)])]

async function getSystemFallback() {
  const artwork = getFallbackArtwork()
  if (isHttpOrHttpsProtocol(artwork)) return artwork
  const {getImageSource} = await import('#/ui/image-source')
  const picture = getImageSource(artwork)
  return picture === undefined ? undefined : getBundledImage(picture).catch(() => undefined)
}

/** Returns undefined if the file no longer exists. */
async function findArtwork(artwork: AudioTrack['artwork']) {
  if (typeof artwork !== 'string' || isHttpOrHttpsProtocol(artwork)) return artwork || undefined
  return artwork && (await pathExists(stripFileUri(artwork))) ? fileAddress(artwork) : undefined
}

/** The artwork for the system's media controls, and for the app. */
export async function getArtworks({artwork}: AudioTrack) {
  const found = await findArtwork(artwork)
  const inApp = found ?? getFallbackArtwork()
  return {
    artwork: found ?? (await getSystemFallback()),
    inAppArtwork: typeof inApp === 'string' ? {uri: inApp} : inApp,
  }
}
