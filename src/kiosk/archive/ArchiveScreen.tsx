import {View} from 'react-native'
import {useSelector} from 'react-redux'

import {selectArchiveCategories, selectPublicationsByArchiveTabIndex} from '#/catalogue/publication-lists/archive-selectors'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {selectAreListsMissing} from '#/kiosk/missing-lists'
import {MissingLists} from '#/kiosk/MissingLists'

import {useArchiveStore} from './archive-store'
import {ArchiveCategories} from './ArchiveCategories'
import {ArchiveList} from './ArchiveList'
import {DeleteFooter} from './delete-mode/DeleteFooter'
import {DeleteInstruction} from './delete-mode/DeleteInstruction'
import {ArchiveHeader} from './header/ArchiveHeader'
import {useArchiveVisit} from './use-archive-visit'
import {useFallbackTab, useTabFromLink} from './tab-selection'

/** Lists all editions by category. The user can open them or delete them from the device. */
export default function ArchiveScreen() {
  const categories = useSelector(selectArchiveCategories)
  const tabIndex = useArchiveStore(({currentActiveTabIndex}) => currentActiveTabIndex)
  const deleteMode = useArchiveStore(state => state.deleteMode)
  const publications = useSelector((state: CatalogueState) => selectPublicationsByArchiveTabIndex(state, tabIndex))
  const areListsMissing = useSelector(selectAreListsMissing)
  // Reports the visit to analytics, and ends the delete mode when the user leaves the screen.
  useArchiveVisit()
  useTabFromLink(categories)
  useFallbackTab(categories)
  return (
    <View testID="ArchiveScreen" style={{flex: 1}}>
      <ArchiveHeader />
      <ArchiveCategories categories={categories} tabIndex={tabIndex} />
      {deleteMode && <DeleteInstruction />}
      {areListsMissing ? (
        <MissingLists />
      ) : (
        <ArchiveList key={tabIndex} tabIndex={tabIndex} categories={categories} publications={publications} />
      )}
      {deleteMode && <DeleteFooter publications={publications} />}
    </View>
  )
}
