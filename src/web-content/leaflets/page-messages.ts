import {shareText} from '#/articles/sharing/share-address'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {browserOpener} from '#/core/navigation/browser-opener'

import {removeUserToken} from './user-token'

export interface FolviaMessage {
  messageName: string
  /** URL of the leaflet or link to open or share. */
  data?: string
}

/** Parses a message from a page. Returns undefined if the text isn't a valid message. */
export function readFolviaMessage(text: string): FolviaMessage | undefined {
  try {
    const {messageName, data} = JSON.parse(text) ?? {}
    if (typeof messageName !== 'string') return undefined
    return {messageName, data: typeof data === 'string' ? data : undefined}
  } catch {
    return undefined
  }
}

async function shareUrl(url: string) {
  try {
    await shareText({message: url})
  } catch (error) {
    FileLog.error('folvia shareLink failed', {url: removeUserToken(url)}, error)
  }
}

const actions: Record<string, {event: EAnalyticsEvent; openOrShare: (url: string) => unknown}> = {
  openOverlayBrowser: {
    event: EAnalyticsEvent.OPENED_OVERLAY_FOLVIA_PUBLICATION,
    openOrShare: url => browserOpener.openBrowser(url),
  },
  openSystemBrowser: {
    event: EAnalyticsEvent.OPENED_EXTERNAL_FOLVIA_PUBLICATION,
    openOrShare: url => browserOpener.openNativeBrowser(url),
  },
  shareLink: {event: EAnalyticsEvent.SHARED_FOLVIA_PUBLICATION, openOrShare: shareUrl},
}

/** Handles messages from the leaflets (Folvia) that open or share a URL. Returns false for all other messages. */
export function handleFolviaBrowserOrShareMessage(messageName: string, url = '') {
  const action = Object.hasOwn(actions, messageName) ? actions[messageName] : undefined
  if (!action) return false
  reportEvent(action.event, {folviaDocument: removeUserToken(url)})
  void action.openOrShare(url)
  return true
}
