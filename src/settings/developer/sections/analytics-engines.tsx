/*
 * Lists the configured analytics engines with their consent status, below a switch that adds or
 * removes a dummy engine for testing. Both the permissions and the initial switch position are
 * loaded asynchronously.
 */
import {useState} from 'react'

import {CMPManager} from '#/advertising/consent/cmp-manager'
import {AnalyticsBaseManager} from '#/analytics/hub'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {DevSettingsInfo, SwitchRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {useAsyncValue} from '#/settings/developer/use-async-value'
import type {ListItemSection} from '#/ui/list/ListItemList'

/**
 * Yields pairs of engine key and text, in the order of the configured engines. One failed lookup
 * rejects the entire list. For `AVO` the consent manager is not asked, so its status is "unknown".
 */
const getEnginePermissions = () =>
  Promise.all(
    AnalyticsBaseManager.getConfiguredAnalyticsEngines().map(async key => {
      if (key === EAnalyticsVendorKey.AVO) return [key, 'unknown']
      const isAllowed = await CMPManager.getInstance().getPermissionForVendor(key)
      return [key, getText(isAllowed ? 'allowed' : 'notAllowed')]
    }),
  )

export function useAnalyticsEnginesDevSettings(): ListItemSection {
  const permissions = useAsyncValue(getEnginePermissions, [])
  const wasDummyEnabled = useAsyncValue(() => AnalyticsBaseManager.isTestingDummyAnalyticsEngineEnabled(), false)
  // Undefined until the switch is first used, after which it takes precedence over the loaded
  // value. If the dummy was enabled and is switched off, `false ?? true` gives false, whereas `||`
  // would keep the switch on.
  const [isDummyEnabled, setIsDummyEnabled] = useState<boolean>()
  const toggleDummyEngine = (isEnabled: boolean) => {
    setIsDummyEnabled(isEnabled)
    if (isEnabled) void AnalyticsBaseManager.addTestingDummyAnalyticsEngine()
    else void AnalyticsBaseManager.removeTestingDummyAnalyticsEngine()
  }
  return {
    title: getText('analyticsEngines'),
    items: [
      <SwitchRow
        key="dummy"
        label={getText('toggleDummyEngine')}
        value={isDummyEnabled ?? wasDummyEnabled}
        onChange={toggleDummyEngine}
      />,
      ...permissions.map(([key = '', value]) => <DevSettingsInfo key={key} label={key} value={value} />),
    ],
  }
}
