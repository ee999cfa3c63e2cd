import {useState} from 'react'

import {CMPManager} from '#/advertising/consent/cmp-manager'
import {AnalyticsBaseManager} from '#/analytics/hub'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {DevSettingsInfo, SwitchRow} from '#/settings/developer/rows'
import {text} from '#/settings/developer/texts'
import {useAsyncValue} from '#/settings/developer/use-async-value'
import type {ListItemSection} from '#/ui/list/ListItemList'

const readPermissions = () =>
  Promise.all(
    AnalyticsBaseManager.getConfiguredAnalyticsEngines().map(async key => {
      if (key === EAnalyticsVendorKey.AVO) return [key, 'unknown']
      return [key, text((await CMPManager.getInstance().getPermissionForVendor(key)) ? 'allowed' : 'notAllowed')]
    }),
  )

export function useAnalyticsEnginesDevSettings(): ListItemSection {
  const permissions = useAsyncValue(readPermissions, [])
  const wasOn = useAsyncValue(() => AnalyticsBaseManager.isTestingDummyAnalyticsEngineEnabled(), false)
  const [isOn, setOn] = useState<boolean>()
  const toggle = (next: boolean) => {
    setOn(next)
    void (next ? AnalyticsBaseManager.addTestingDummyAnalyticsEngine() : AnalyticsBaseManager.removeTestingDummyAnalyticsEngine())
  }
  return {
    title: text('analyticsEngines'),
    items: [
      <SwitchRow key="dummy" label={text('toggleDummyEngine')} value={isOn ?? wasOn} onChange={toggle} />,
      ...permissions.map(([key = '', value]) => <DevSettingsInfo key={key} label={key} value={value} />),
    ],
  }
}
