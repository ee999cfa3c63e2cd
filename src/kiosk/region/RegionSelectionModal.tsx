import {useState} from 'react'
import {ScrollView} from 'react-native'

import {getRegions} from '#/backend/profile-lists'
import {changeRegion} from '#/backend/user/user-info-actions'
import type {ProfileValueEntry} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {SelectionList} from '#/ui/list/SelectionList'
import {useChoices} from '#/ui/list/use-choices'
import type {AdHocModalProps} from '#/ui/modals/ad-hoc-modal-slot'
import {FullScreenModal, type FullScreenModalProps} from '#/ui/modals/FullScreenModal'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'
import {ContentWrap, LimitedWidthWrap, RoundedWrap} from '#/ui/modals/modal-wraps'
import {ModalTitle} from '#/ui/modals/ModalTitle'

const onboardingItemName = EPlatformOnboardingItemName.REGION_SELECTION
const getTitle = () => t(`onboarding.${onboardingItemName}.title`)

/** The modal has the same title and image as the onboarding page for selecting a region, if there is one. */
const onboardingItem = config.onboarding.types.default.items.find(item => item.name === onboardingItemName) ?? {
  name: onboardingItemName,
}

/** Stores the selected region, unless it was selected already. */
function saveRegion(initialIndex: number, selectedIndex: number, regions: ProfileValueEntry[]) {
  const region = regions[selectedIndex]
  if (selectedIndex === initialIndex || !region) return
  reportEvent(EAnalyticsEvent.SET_REGION, {screenName: onboardingItemName, selectedRegion: region})
  void Store.dispatch(changeRegion(region))
}

/** Creates the component for `showAdHocModal()`. `initialIndex` is the position of the current region. */
export const AdHocRegionSelectionModal = (initialIndex: number) =>
  function AdHocRegionSelectionModalComponent({visible, onDismissed}: AdHocModalProps) {
    const [selectedIndex, setSelectedIndex] = useState(initialIndex)
    const regions = useChoices(getRegions)
    return (
      <RegionSelectionModal
        visible={visible}
        regions={regions}
        selectedIndex={selectedIndex}
        setSelectedIndex={setSelectedIndex}
        closeButton
        borderedFooter
        primaryButtonText={t('onboarding.continue')}
        analytics={{
          type: ModalType.REGION_SELECTION,
          trigger: ModalTrigger.REGION_KIOSK_FLOW,
          title: getTitle(),
        }}
        onPrimaryButtonClick={() => {
          saveRegion(initialIndex, selectedIndex, regions)
          onDismissed()
        }}
        onDismissed={onDismissed}
      />
    )
  }

interface Props extends FullScreenModalProps {
  regions: ProfileValueEntry[]
  selectedIndex: number
  setSelectedIndex: (index: number) => void
}

function RegionSelectionModal({regions, selectedIndex, setSelectedIndex, ...modalProps}: Props) {
  const handleSelect = (index: number) => {
    reportEvent(EAnalyticsEvent.SELECT_REGION)
    setSelectedIndex(index)
  }
  return (
    <FullScreenModal {...modalProps}>
      <ContentWrap>
        <ModalTitle item={onboardingItem} />
        <LimitedWidthWrap>
          <ScrollView>
            <RoundedWrap>
              <SelectionList
                aria-label={getTitle()}
                testID="Region"
                items={regions.map(({value, description}) => ({key: value, value: description}))}
                selectedIndex={selectedIndex}
                onValueChanged={handleSelect}
                containerOptions={{useVerticalPadding: false, useHorizontalPadding: false}}
              />
            </RoundedWrap>
          </ScrollView>
        </LimitedWidthWrap>
      </ContentWrap>
    </FullScreenModal>
  )
}
