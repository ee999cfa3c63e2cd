import type {Coordinates} from '#/catalogue/coordinates'
import {getPageEnrichments} from '#/catalogue/formats/enrichments'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import {EEnrichmentType, ENRICHMENT_FILE_NAME_MAP} from '#/core/config/groups/enrichment'
import {getAssetPath} from '#/core/file-system/app-paths'

const icons = {
  iconPathUrl: getAssetPath(ENRICHMENT_FILE_NAME_MAP[EEnrichmentType.URL]),
  iconPathExternalUrl: getAssetPath(ENRICHMENT_FILE_NAME_MAP[EEnrichmentType.EXTERNAL_URL]),
}

/** The link icons of a printed page, if they are enabled in the configuration. */
export function getPageLinkIcons(manifest: AManifest, publicationPageId: number, coordinates?: Coordinates) {
  const {enabled, verticalPosition, horizontalPosition} = config.reader.enrichment
  if (!enabled) return []
  // Links that request a new window use the browser that is configured for URLs outside of the app.
  const browserForNewWindows = config.linking.webviewUrlConfig?.othersShouldOpenIn ?? null
  const options = {...icons, verticalPosition, horizontalPosition, browserForNewWindows}
  return getPageEnrichments(manifest, publicationPageId, coordinates, options)
}
