/*
 * Displays the connection type, whether there is internet access, and the last change of that
 * access. The values come from separate subscriptions, so they need not change at the same moment.
 */
import {useEffect, useState, useSyncExternalStore} from 'react'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {DevSettingsInfo} from '#/settings/developer/rows'
import {getText, formatYesOrNo} from '#/settings/developer/texts'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {useHasInternet} from '#/ui/use-has-internet'

export function useNetworkDevSettings(): ListItemSection {
  // Both functions are passed directly because their identity is stable. An inline subscribe
  // function would be new on each render and make React subscribe again each time.
  const connectionType = useSyncExternalStore(
    ConnectivityListener.addConnectionStateChangedListener,
    ConnectivityListener.getConnectionType,
  )
  const hasInternet = useHasInternet()
  // Stays empty until access changes while the screen is open.
  const [lastChange, setLastChange] = useState('')
  // Unlike the listener above, this one is only called when internet access is lost or regained, not when the network changes.
  useEffect(() => ConnectivityListener.addConnectionStatusChangedListener(setLastChange), [])
  return {
    title: getText('networkSection'),
    items: [
      <DevSettingsInfo key="type" label={getText('connectionType')} value={connectionType} />,
      <DevSettingsInfo key="on" label={getText('isConnected')} value={formatYesOrNo(!!hasInternet)} />,
      <DevSettingsInfo key="change" label="State changed" value={lastChange} />,
    ],
  }
}
