import {useEffect, useState} from 'react'
import {useSelector} from 'react-redux'

import {getRegions} from '#/backend/profile-lists'
import type {ProfileValueEntry} from '#/backend/user/user-info-state'
import {selectRegionCode} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {isInternetAccessible} from '#/core/device/connection-info'
import {getDeviceWidth} from '#/core/device/window-info'
import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'
import {ChevronDown} from '#/ui/icons/icons'
import {showAdHocModal} from '#/ui/modals/ad-hoc-modal-slot'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'
import {useTokens} from '#/ui/theme/theme-context'
import type {DesignTokens} from '#/ui/theme/types'
import {useWindowValue} from '#/ui/use-window-value'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {AdHocRegionSelectionModal as createRegionSelectionModal} from './RegionSelectionModal'

type RegionInfo = Partial<ProfileValueEntry> & {index: number}

const getRegionSelectorStyle = (tokens: DesignTokens) => ({
  color: tokens.ColorHeaderRegionSelectionText,
  textTransform: tokens.TextHeaderRegionSelectionTextTransform,
  fontSize: tokens.SizeFontPrimitivesM,
  lineHeight: tokens.SizeLineHeightPrimitivesM,
})

const SIDE_MARGIN = config.reader.header.titleHorizontalMarginForFullButtons ?? 100
const getMaxWidth = () => getDeviceWidth() - 2 * SIDE_MARGIN

/** Returns the user's region and its index in the list of regions. The index is -1 if no region has the stored code. */
function useRegionInfo() {
  const code = useSelector(selectRegionCode)
  const [region, setRegion] = useState<RegionInfo>()
  useEffect(() => {
    let isCurrent = true
    void getRegions().then(regions => {
      const index = regions.findIndex(({value}) => value === code)
      if (isCurrent) setRegion({...regions[index], index})
    })
    return () => void (isCurrent = false)
  }, [code])
  return region
}

function chooseRegion(currentRegionIndex: number) {
  if (!isInternetAccessible()) {
    return alert(t('settings.noInternet.title'), t('settings.region.noInternet'), /* cancelable */ true)
  }
  const RegionModal = createRegionSelectionModal(currentRegionIndex)
  showAdHocModal(RegionModal, {
    modalIdentifier: ModalType.REGION_SELECTION,
    modalTrigger: ModalTrigger.REGION_KIOSK_FLOW,
  })
}

/** Shows the user's region. A press lets them select another one. */
export function RegionSettingsHeaderButton() {
  const tokens = useTokens()
  const region = useRegionInfo()
  const maxWidth = useWindowValue(getMaxWidth)
  if (!region) return null
  return (
    <HeaderButton
      testID="Kiosk-HeaderButtonRegion"
      label={region.description ?? ''}
      aria-label={region.description || t('onboarding.PlatformRegionSelection.title')}
      labelStyle={getRegionSelectorStyle(tokens)}
      icon={<ChevronDown centered color={tokens.ColorHeaderRegionSelectionIcon} />}
      maxWidth={maxWidth}
      onPress={() => chooseRegion(region.index)}
    />
  )
}
