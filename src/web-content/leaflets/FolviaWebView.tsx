import {useRef, useState} from 'react'

import type {FolviaConfig} from '#/core/config/groups/kiosk'
import {isInternetAccessible} from '#/core/device/connection-info'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {t} from '#/i18n/translate'
import type {PageMessage, PageViewHandle} from '#/platform/web-view/web-view.types'
import {useIsFocused, useOnReturnFromBackground, useWillFocus} from '#/ui/navigation/screen-lifecycle'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'
import {ExtendedWebView} from '#/web-content/web-views/ExtendedWebView'
import {ExternalWebContentError} from '#/web-content/web-views/ExternalWebContentError'

import {openFolviaDocument} from './opened-document'
import {handleFolviaBrowserOrShareMessage, readFolviaMessage} from './page-messages'
import {leafletPageSettings} from './page-settings'
import {useFolviaWidget} from './use-folvia-widget'

interface Props {
  folviaConfig?: FolviaConfig
  /** Scroll direction of the surrounding view. */
  parentScrollAxis?: 'vertical'
}

/** The app may stay open for days. An older page is opened again when the user returns to it. */
const MAX_AGE_MILLIS = 3_600_000

function handleMessage({data: text}: PageMessage) {
  // This only informs the user. The request of the page is carried out in any case.
  if (!isInternetAccessible()) alert(t('settings.noInternet.title'), t('noInternet'))
  const {messageName, data} = readFolviaMessage(text) ?? {}
  if (!messageName) return
  if (messageName === 'openDocumentViewer') openFolviaDocument(data)
  else if (!handleFolviaBrowserOrShareMessage(messageName, data)) {
    FileLog.log(`Requesting a not-yet implemented function in the folvia widget view: ${messageName}`)
  }
}

/** Displays advertising leaflets of shops in the user's region. */
export function FolviaWebView({folviaConfig, parentScrollAxis}: Props) {
  const {title, url, isConnected} = useFolviaWidget(folviaConfig)
  const view = useRef<PageViewHandle>(null)
  const [openedAt, setOpenedAt] = useState(Date.now)
  const openAgainIfOutdated = () => {
    if (Date.now() - openedAt > MAX_AGE_MILLIS) setOpenedAt(Date.now())
  }
  const isFocused = useIsFocused()
  useWillFocus(openAgainIfOutdated)
  useOnReturnFromBackground(() => isFocused && openAgainIfOutdated())
  // Displays nothing until the first connectivity check has finished, or if no URL is configured.
  if (isConnected === null || !url) return null
  if (!isConnected) {
    return <ErrorComponent title={t('errors.noInternet.title')} description={t('errors.noInternet.content')} />
  }
  return (
    <ExtendedWebView
      // Creates a new web view instead of reloading the page: `url` may have redirected to the leaflets of one week.
      key={openedAt}
      {...leafletPageSettings}
      ref={view}
      uri={url}
      accessibilityLabel={title}
      // Without bouncing, a swipe at the end of the page scrolls the surrounding view.
      bounces={parentScrollAxis !== 'vertical'}
      onMessage={handleMessage}
      onError={error => FileLog.log('FolviaWebview onError', error)}
      renderError={() => <ExternalWebContentError onRetry={() => view.current?.reload()} />}
    />
  )
}
