import {useState} from 'react'
import {useStore} from 'react-redux'

import {getBrandproductByCodeFromCategorySortedMap, getBrandproductsByCategory} from '#/backend/brand-products'
import {getBrandproducts} from '#/backend/profile-lists'
import type {Brandproduct, WithUserInfo} from '#/backend/user/user-info-state'
import {selectBrandproductCode} from '#/backend/user/user-selectors'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SelectionList} from '#/ui/list/SelectionList'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {useChoices} from '#/ui/list/use-choices'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'

import {confirmTitleChange, showDownloadAlert, isDownloading} from './confirm-title-change'

/** Lets the user switch to another newspaper of the app. Each newspaper is a `Brandproduct`. */
export default function BrandproductSettings() {
  const store = useStore<WithUserInfo>()
  const categories = getBrandproductsByCategory(useChoices(getBrandproducts))
  const [selectedCode, setSelectedCode] = useState(() => selectBrandproductCode(store.getState()))
  useWillFocus(() => reportEvent(EAnalyticsEvent.OPENED_BRANDPRODUCT_SETTINGS))

  const selectBrandproduct = (brandproduct: Brandproduct) => {
    if (isDownloading()) return showDownloadAlert()
    const previousBrandproduct = getBrandproductByCodeFromCategorySortedMap(categories, selectedCode)
    const restoreSelection = () => {
      if (previousBrandproduct) setSelectedCode(previousBrandproduct.value)
    }
    setSelectedCode(brandproduct.value)
    confirmTitleChange(brandproduct, previousBrandproduct, restoreSelection)
  }
  return (
    <ScrollWrap>
      {[...categories].map(([category, brandproducts]) => (
        <SettingsSection key={category} title={category}>
          <SelectionList
            aria-label={category}
            items={brandproducts.map(({value, description}) => ({key: value, value: description}))}
            selectedIndex={selectedCode ? brandproducts.findIndex(({value}) => value === selectedCode) : -1}
            onValueChanged={index => selectBrandproduct(brandproducts[index]!)}
          />
        </SettingsSection>
      ))}
    </ScrollWrap>
  )
}
