import type {PublicationAnalyticsContext} from '#/analytics/publication-context'
import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {createSeam} from '#/core/seam'

/** What the engines ask of the layers above. */

/** Answers once the reader's choice is known. */
export const getPermissionForVendor = createSeam('getPermissionForVendor', async (_vendor: EAnalyticsVendorKey) => false)
/** The same by the vendor's id in the consent platform. */
export const getPermissionForCmpVendorId = createSeam('getPermissionForCmpVendorId', async (_id: string) => false)
/** "PROD", "UAT" or "DEV". */
export const getBackendEnvironment = createSeam('getBackendEnvironment', (): string => 'DEV')
/** Hosted pages hand the visitor's marker on to the experience platform. */
export const tellPagesOfVisitor = createSeam('tellPagesOfVisitor', (_marker: string): void => undefined)
/** A page of an edition on the device; read anew each time. */
export const getEditionPage = createSeam(
  'getEditionPage',
  async (_publicationId: string, _pageId: string): Promise<EditionPage | undefined> => undefined,
)

/** What the engines read of a page's description. */
export interface EditionPage {
  pageCategory?: string
  card?: {cardType?: string; content?: {title?: string; sponsor?: object}} | null
  content?: {contentItems?: {contentItemType: string; parameters?: Record<string, string | undefined>}[]}[]
}
/** What the backend's session says of the reader and his reading times. */
export const getSessionFacts = createSeam(
  'getSessionFacts',
  (): {lxTag?: string; isDeveloper?: boolean; isPreview?: boolean} => ({}),
)
/** Whether an edition isn't out yet. */
export const isPreviewPublication = createSeam(
  'isPreviewPublication',
  (_id: PublicationAnalyticsContext['publicationIdentifier']) => false,
)
