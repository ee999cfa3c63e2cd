import {useRef, useState} from 'react'
import {useStore} from 'react-redux'

import {getRegions} from '#/backend/profile-lists'
import {EProfileValues} from '#/backend/user/user-enums'
import {changeRegion, fetchProfileValueSuccess} from '#/backend/user/user-info-actions'
import type {ProfileValueEntry, WithUserInfo} from '#/backend/user/user-info-state'
import {selectRegionCode} from '#/backend/user/user-selectors'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AppSetupLogger} from '#/core/logging/typed-loggers'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SelectionList} from '#/ui/list/SelectionList'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {useBottomMenuBarHeight} from '#/ui/list/use-bottom-menu-bar-height'
import {useChoices} from '#/ui/list/use-choices'
import {useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'
import {Loading} from '#/ui/widgets/Loading'

const screenName = EAppRouteName.REGION_SETTINGS

/**
 * Lets the user select the region whose editions the kiosk shows. The new region's editions are fetched when the user leaves the
 * screen.
 */
export default function RegionSettings() {
  const store = useStore<WithUserInfo>()
  const paddingBottom = useBottomMenuBarHeight()
  const regions = useChoices(getRegions)
  const [selectedCode, setSelectedCode] = useState(() => selectRegionCode(store.getState()))
  const codeOnFocus = useRef(selectedCode)

  useWillFocus(() => {
    reportEvent(EAnalyticsEvent.OPENED_REGION_SETTINGS)
    codeOnFocus.current = selectRegionCode(store.getState())
  })
  useWillBlur(() => {
    const region = store.getState().userInfo[EProfileValues.REGION].value
    if (region?.value && region.value !== codeOnFocus.current) applyRegion(region)
  })
  const selectRegion = (index: number) => {
    const region = regions[index]!
    reportEvent(EAnalyticsEvent.SELECT_REGION, {screenName, selectedRegion: region, prevSelectedRegion: selectedCode})
    setSelectedCode(region.value)
    // Only stores the region. `applyRegion` fetches its editions later.
    store.dispatch(fetchProfileValueSuccess({type: EProfileValues.REGION, value: region}))
  }

  if (!regions.length) return <Loading />
  return (
    <ScrollWrap contentContainerStyle={{paddingBottom}}>
      <SettingsSection>
        <SelectionList
          aria-label={t('settings.region.title')}
          testID="Region"
          items={regions.map(({value, description}) => ({key: value, value: description}))}
          selectedIndex={regions.findIndex(({value}) => value === selectedCode)}
          onValueChanged={selectRegion}
        />
      </SettingsSection>
    </ScrollWrap>
  )
}

function applyRegion(selectedRegion: ProfileValueEntry) {
  reportEvent(EAnalyticsEvent.SET_REGION, {screenName, selectedRegion})
  AppSetupLogger.info({action: 'REGION_SELECTED', message: `Selected Region: ${JSON.stringify(selectedRegion)}`})
  void Store.dispatch(changeRegion(selectedRegion))
}
