import {useRoute} from '@react-navigation/native'
import {useState} from 'react'
import {useShallow} from 'zustand/react/shallow'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {useViewerStore} from '#/reader/edition/viewer-store'
import type {HeaderItemProps} from '#/reader/header/item.types'
import {SectionOpen} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {getCurrentSection, getSelectedPage, type ReadingPosition} from './selected-page'
import {TableOfContents} from './TableOfContents'

/** Opens the table of contents, from which the user can jump to a section. Used by the reader and the article viewer. */
export function TableOfContentsButton({manifest, publicationIdentifier: id}: HeaderItemProps) {
  const tokens = useTokens()
  const route = useRoute()
  const [visible, setVisible] = useState(false)
  const readingPosition = useViewerStore(
    useShallow(({currPageIndices, currProgressIndices, swiperInterstitialsPosition}) => ({
      currPageIndices,
      currProgressIndices,
      swiperInterstitialsPosition,
    })),
  )
  const isEnabled = useViewerStore(({inEditionNavigationEnabled}) => inEditionNavigationEnabled)
  const {sections, pages, pagesToTurn} = manifest
  if (!readingPosition.currPageIndices || sections.length < 2) return null

  const open = () => {
    setVisible(true)
    reportEditionEvent(id, EAnalyticsEvent.CLICKED_TABLE_OF_CONTENTS)
  }
  const goToSection = (section: string) => {
    reportEditionEvent(id, EAnalyticsEvent.CLICKED_SECTION_TABLE_OF_CONTENTS, {section})
    const {selectedPageIndex, selectedPublicationPageId: publicationPageId} = getSelectedPage(sections, section, pages)
    const pageIndex = pagesToTurn.findIndex(page => page.publicationPageId === publicationPageId)
    const startPageIndex = pageIndex < 0 ? selectedPageIndex : pageIndex
    // In the article viewer, the button navigates back to the reader.
    if (route.name === EAppRouteName.VIEWER) useViewerStore.getState().notifyIndexChanged?.(startPageIndex)
    else {
      const params = {publicationIdentifier: id, startPageIndex, publicationPageId, navigatedFromTableOfContents: true}
      navigate(EAppRouteName.VIEWER, params)
    }
    setVisible(false)
  }
  return (
    <>
      <HeaderButton
        testID="HeaderButtonTableOfContents"
        icon={<SectionOpen disabled={!isEnabled} color={tokens.ColorHeaderIconFill} />}
        aria-label={t('viewer.nav.buttons.sections.aLabel')}
        disabled={!isEnabled}
        onPress={open}
      />
      <TableOfContents
        visible={visible}
        setVisible={setVisible}
        manifest={manifest}
        id={id}
        onSelect={goToSection}
        currentSection={getCurrentSection(manifest, {...readingPosition, ...(route.params as ReadingPosition | undefined)})}
      />
    </>
  )
}
