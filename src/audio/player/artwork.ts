import type {AudioTrack} from '#/core/audio/audio-track'
import {config} from '#/core/config/config'
import {getAssetPath, isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'
import {pathExists} from '#/core/file-system/files'
import {stripFileUri} from '#/core/file-system/paths'
import {fileAddress} from '#/platform/files'
import {getPackedPicture} from '#/platform/packed-picture'

const packedArtwork = 'appIcon.png'

/** The picture of what has none of its own: an address, or a picture of the title by its name. */
export function getFallbackArtwork() {
  const name = config.audioPlayer.fallback?.artwork || packedArtwork
  return isHttpOrHttpsProtocol(name) ? name : getAssetPath(name)
}

/** What is tried in this order; the last can be had off line too. */
export const getArtworkChoices = (address?: string) => [...new Set([address, getFallbackArtwork(), getAssetPath(packedArtwork)])]

async function getSystemFallback() {
  const artwork = getFallbackArtwork()
  if (isHttpOrHttpsProtocol(artwork)) return artwork
  const {getImageSource} = await import('#/ui/image-source')
  const picture = getImageSource(artwork)
  return picture === undefined ? undefined : getPackedPicture(picture).catch(() => undefined)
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
    artwork: found ?? (await getSystemFallback()),
    inAppArtwork: typeof inApp === 'string' ? {uri: inApp} : inApp,
  }
}
