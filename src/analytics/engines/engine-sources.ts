import type {PublicationAnalyticsContext} from '#/analytics/publication-context'
import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {createExtensionPoint} from '#/core/extension-points'

/** Returns whether the user has consented to the vendor. Waits until the consent platform is initialised. */
export const getPermissionForVendor = createExtensionPoint(
  'getPermissionForVendor',
  async (_vendor: EAnalyticsVendorKey) => false,
)
/**
 * Like `getPermissionForVendor`, but expects the id that the consent platform uses for the vendor. Needed for vendors that have
 * no analytics engine in the app.
 */
export const getPermissionForCmpVendorId = createExtensionPoint('getPermissionForCmpVendorId', async (_id: string) => false)
/** Returns "PROD", "UAT" or "DEV". */
export const getBackendEnvironment = createExtensionPoint('getBackendEnvironment', (): string => 'DEV')
/**
 * Passes the visitor id of the experience platform (an analytics service) to the publisher's web pages in the app, so that they
 * continue the same visit.
 */
export const passVisitorIdToPages = createExtensionPoint('passVisitorIdToPages', (_marker: string): void => undefined)
/** Returns a page from the stored manifest of a downloaded edition. */
export const getEditionPage = createExtensionPoint(
  'getEditionPage',
  async (_publicationId: string, _pageId: string): Promise<EditionPage | undefined> => undefined,
)

/** The fields of a page in the manifest that analytics engines use. */
export interface EditionPage {
  pageCategory?: string
  card?: {cardType?: string; content?: {title?: string; sponsor?: object}} | null
  content?: {contentItems?: {contentItemType: string; parameters?: Record<string, string | undefined>}[]}[]
}
/** Returns the fields of the backend session that analytics engines use. */
export const getSessionInfo = createExtensionPoint(
  'getSessionInfo',
  (): {lxTag?: string; isDeveloper?: boolean; isPreview?: boolean} => ({}),
)
/** Whether the edition has not been published yet. */
export const isPreviewPublication = createExtensionPoint(
  'isPreviewPublication',
  (_id: PublicationAnalyticsContext['publicationIdentifier']) => false,
)
