import type {Coordinates} from '#/catalogue/coordinates'
import type {PageEnrichment} from '#/catalogue/formats/enrichment.types'
import {ESuggestedAction} from '#/catalogue/formats/suggested-action'
import {fetchSuggestedActionForContent} from '#/catalogue/formats/suggested-actions'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {
  EEnrichmentHorizontalPosition as Horizontal,
  EEnrichmentType,
  EEnrichmentVerticalPosition as Vertical,
  ENRICHMENT_FILE_NAME_MAP,
} from '#/core/config/groups/enrichment'
import {COORD_PAGE_SIZE} from '#/core/constants'
import {getShippedAssetPath} from '#/core/file-system/paths'
import {type EBrowserType} from '#/core/navigation/browser-types'

export interface EnrichmentOptions {
  verticalPosition?: Vertical
  horizontalPosition?: Horizontal
  iconPathUrl?: string
  iconPathExternalUrl?: string
  /** The browser for links with `target=_blank`. With `null`, they get no icon. */
  browserForNewWindows?: EBrowserType | null
}

/** The icons of a page: one for each article with a link and a known area. */
export function getPageEnrichments(
  manifest: Pick<AManifest, 'pages'>,
  publicationPageId: number,
  coordinates: Coordinates | undefined,
  options: EnrichmentOptions,
): PageEnrichment[] {
  const page = manifest.pages.find(candidate => candidate.publicationPageId === publicationPageId)
  const areas = coordinates?.Pages?.find(candidate => candidate.PublicationPageId === publicationPageId)?.Content ?? []
  return (page?.content ?? []).flatMap(content => {
    // Links that open in the app have another icon than links that open in the system browser.
    const action = fetchSuggestedActionForContent({content, browserForNewWindows: options.browserForNewWindows})?.suggestedAction
    const area = areas.find(({ContentId}) => ContentId === content.contentId)
    if (!action || !area) return []
    const type = getEnrichmentTypeForSuggestedAction(action)
    return getEnrichmentOfType(area.Height, area.Width, area.StartX, area.StartY, type, options) ?? []
  })
}

const IN_APP_ACTIONS: unknown[] = [ESuggestedAction.OPEN_ALB, ESuggestedAction.OPEN_INAPP_BROWSER]

const getEnrichmentTypeForSuggestedAction = (action?: string) =>
  IN_APP_ACTIONS.includes(action) ? EEnrichmentType.URL : EEnrichmentType.EXTERNAL_URL

/** Returns undefined if there is no icon for this type of link. */
function getEnrichmentOfType(
  height: number,
  width: number,
  startX: number,
  startY: number,
  type: EEnrichmentType | undefined,
  options: EnrichmentOptions,
): PageEnrichment | undefined {
  const symbolPath = getEnrichmentIconPath(type, options)
  return symbolPath ? {symbolPath, ...getEnrichmentPosition(height, width, startX, startY, options)} : undefined
}

function getEnrichmentIconPath(type: EEnrichmentType | undefined, options: EnrichmentOptions) {
  if (!type || !Object.hasOwn(ENRICHMENT_FILE_NAME_MAP, type)) return undefined
  const configuredIcon = type === EEnrichmentType.URL ? options.iconPathUrl : options.iconPathExternalUrl
  return configuredIcon || getShippedAssetPath(ENRICHMENT_FILE_NAME_MAP[type])
}

/** The position of the icon within the article's area. */
const ALIGNMENTS: Readonly<Record<string, number>> = {
  [Vertical.CENTER]: 0.5,
  [Vertical.BOTTOM]: 1,
  [Horizontal.RIGHT]: 1,
}

const toFractionOfPage = (units: number) => Math.min(1, Math.max(0, units / COORD_PAGE_SIZE))

/**
 * Places the icon at the configured edge or corner of the article's area, or in its middle. The area is measured in 1/100000 of
 * the page's width and height, and the result in fractions of them.
 */
export function getEnrichmentPosition(
  height: number,
  width: number,
  startX: number,
  startY: number,
  {verticalPosition = Vertical.TOP, horizontalPosition = Horizontal.LEFT}: EnrichmentOptions,
) {
  const xCoordinateAlignment = ALIGNMENTS[horizontalPosition] ?? 0
  const yCoordinateAlignment = ALIGNMENTS[verticalPosition] ?? 0
  return {
    xCoordinatePage: toFractionOfPage(startX + width * xCoordinateAlignment),
    yCoordinatePage: toFractionOfPage(startY + height * yCoordinateAlignment),
    xCoordinateAlignment,
    yCoordinateAlignment,
  }
}
