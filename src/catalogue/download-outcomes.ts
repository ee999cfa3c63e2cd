import isEqual from 'fast-deep-equal'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'

type Predicate = (action: {type: string; payload?: unknown}) => boolean

const idOf = (payload: unknown) => (payload as {id?: unknown} | undefined)?.id

const FAILURES = [
  'DL_CONTENT_FAIL',
  'DL_PAGE_FAIL',
  'DL_NG_FAIL',
  'DL_CARD_FAIL',
  'NO_PAGES_IN_PUBLICATION_ERROR',
  'MANIFEST_DOWNLOAD_ERROR',
  'MANIFEST_SAVE_ERROR',
  'FORCE_CANCEL_DL_PUBLICATION',
]

/** Whether the action breaks the download of some edition; the caller finds out of which. */
export const isFailAction: Predicate = ({type}) => FAILURES.includes(type)

/** These three wait for the end of one edition's download. */
export const PublicationIsDownloaded =
  (identifier: PublicationIdentifier): Predicate =>
  ({type, payload}) =>
    type === 'FINISHED_DL_PUBLICATION' && isEqual(idOf(payload), identifier)

export const PublicationOnError =
  (identifier: PublicationIdentifier): Predicate =>
  ({type, payload}) =>
    type === 'SET_FAILED_PUB_DL' && isEqual(idOf(payload), identifier)

export const PublicationCancelled =
  (identifier: PublicationIdentifier): Predicate =>
  ({type, payload}) =>
    type === 'CANCEL_PUB_FROM_QUEUE' && isEqual(payload, identifier)
