import {create} from 'zustand'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'

import {removeUserToken} from './user-token'

const useOpenedDocument = create<{url?: string}>(() => ({}))

export const useOpenedFolviaDocumentUrl = () => useOpenedDocument(({url}) => url)

/** Opens a leaflet in full screen. */
export function openFolviaDocument(url = '') {
  const folviaDocument = removeUserToken(url)
  if (!isHttpOrHttpsProtocol(url))
    return FileLog.warning('Refused to open a leaflet without an HTTP or HTTPS URL', {folviaDocument})
  reportEvent(EAnalyticsEvent.OPENED_FOLVIA_PUBLICATION, {folviaDocument})
  useOpenedDocument.setState({url})
}

export function closeFolviaDocument() {
  const {url} = useOpenedDocument.getState()
  if (!url) return
  reportEvent(EAnalyticsEvent.CLOSED_FOLVIA_PUBLICATION, {folviaDocument: removeUserToken(url)})
  useOpenedDocument.setState({url: undefined})
}
