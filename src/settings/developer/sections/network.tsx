import {useEffect, useState} from 'react'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {DevSettingsInfo} from '#/settings/developer/rows'
import {text, yesOrNo} from '#/settings/developer/texts'
import type {ListItemSection} from '#/ui/list/ListItemList'

export function useNetwork(): ListItemSection {
  const [lastChange, setLastChange] = useState('')
  useEffect(() => ConnectivityListener.addConnectionStatusChangedListener(setLastChange), [])
  return {
    title: text('networkSection'),
    items: [
      <DevSettingsInfo key="type" label={text('connectionType')} value={ConnectivityListener.getConnectionType()} />,
      <DevSettingsInfo key="on" label={text('isConnected')} value={yesOrNo(ConnectivityListener.isInternetAccessible())} />,
      <DevSettingsInfo key="change" label="State changed" value={lastChange} />,
    ],
  }
}
