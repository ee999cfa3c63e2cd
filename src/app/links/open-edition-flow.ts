import {all, call, delay, put, race, take} from 'redux-saga/effects'

import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {
  fetchPublicationsFail,
  fetchPublicationsStart,
  fetchPublicationsSuccess,
  showPublication,
} from '#/catalogue/publication-lists/publication-list-actions'
import {EArchiveType} from '#/core/config/kiosk-enums'
import {FileLog} from '#/core/file-log/file-log'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {navigate} from '#/core/navigation/navigation-service'
import {isSuperseded, createOpenRequest} from '#/core/navigation/open-request'
import {EAppRouteName} from '#/core/navigation/routes'
import {typedSelect} from '#/core/store/typed-effects'
import type {openPublicationFromDeeplink} from '#/downloads/actions'

import {findLinkedEdition, getArchiveTabConfigForProduct, parseEditionLink} from './edition-links'

/** Duration of the transition to the kiosk (ms). The edition is opened afterwards, above the kiosk. */
const TRANSITION_DURATION = 500

/** Refreshes the publication list with this download token. Returns false if the request failed. */
export function* refreshPublicationList(downloadToken: string) {
  const isListFetched = (action: unknown) =>
    fetchPublicationsSuccess.match(action) && action.payload.downloadToken === downloadToken
  // `race` listens before `put` starts the request, so that a fast response isn't missed. `fetchPublicationsFail` doesn't contain
  // the download token, so this also stops waiting if the request for another list fails.
  const [{success}]: [{success?: unknown}] = yield all([
    race({success: take(isListFetched), failure: take(fetchPublicationsFail)}),
    put(fetchPublicationsStart(downloadToken)),
  ])
  return success !== undefined
}

/** Opens the edition that a link refers to, and downloads it first if necessary. */
export function* openPublicationFromDeeplinkFlow({payload: link}: ReturnType<typeof openPublicationFromDeeplink>) {
  const openRequest = createOpenRequest()
  const {publicationId, tabTitle} = parseEditionLink(link)
  const tab = tabTitle ? getArchiveTabConfigForProduct(tabTitle) : undefined
  if (tabTitle && !tab) return logUnhandledLink(link, `provided product "${tabTitle}" does not match any archive tab name`)

  const selectDownloadToken = tab?.type === EArchiveType.HORS_SERIES ? selectHorsSeriesCode : selectRegionCode
  const downloadToken = yield* typedSelect(selectDownloadToken)
  yield call(refreshPublicationList, downloadToken)

  const edition = yield* typedSelect((state: CatalogueState) => findLinkedEdition(state, publicationId, tab))
  if (!edition) {
    const reason = publicationId
      ? 'publicationId does not map to a publication in the loaded publication list'
      : 'no main publication was found'
    return logUnhandledLink(link, reason)
  }
  if (isSuperseded(openRequest)) return logUnhandledLink(link, 'the user has opened another screen since')
  navigate(EAppRouteName.KIOSK_STACK_NAVIGATOR)
  yield delay(TRANSITION_DURATION)
  yield put(showPublication(edition, openRequest))
}

function logUnhandledLink(link: string, reason: string) {
  const message = `Handled app deeplink to url ${link} but ${reason}`
  FileLog.error(message)
  NavigationLogger.error({action: 'NAVIGATE', error: {message, debug: {appDeeplinkUrl: link}}})
}
