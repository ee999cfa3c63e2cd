import {memo, useEffect, useRef} from 'react'
import {FlatList, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {formatDateWithLocale} from '#/i18n/dates'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {Touchable} from '#/ui/buttons/Touchable'
import {SectionCloseIcon} from '#/ui/icons/icons'
import {SidePanel} from '#/ui/modals/SidePanel'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'
import {useReducedMotion} from '#/ui/use-reduced-motion'

import {SectionRow} from './SectionRow'

interface Props {
  visible: boolean
  setVisible: (visible: boolean) => void
  manifest?: AManifest
  id: PublicationIdentifier
  onSelect: (name: string) => void
  currentSection: string
}

const OPENING_MILLIS = 400
const RETRY_MILLIS = 100

/** The panel that lists the sections of an edition. */
export const TableOfContents = memo(function TableOfContents({visible, setVisible, manifest, id, ...props}: Props) {
  const {onSelect, currentSection} = props
  const {tokens, margins} = useTheme()
  const styles = useStyles()
  const {top, bottom} = useSafeAreaInsets()
  const animated = !useReducedMotion()
  const list = useRef<FlatList<string>>(null)
  const names = manifest?.sections.map(({name}) => name) ?? []
  const currentIndex = names.indexOf(currentSection)
  const rowHeight = tokens.SizeTableOfContentsItemLineHeight + 2 * margins.m + tokens.SizeTableOfContentsItemSeparatorWidth

  useEffect(() => {
    if (!visible || currentIndex < 0) return
    const centre = () => list.current?.scrollToIndex({index: currentIndex, animated, viewPosition: 0.5})
    const timer = setTimeout(centre, OPENING_MILLIS)
    return () => clearTimeout(timer)
  }, [visible, currentIndex, animated])

  if (!manifest) return null
  const createCloseHandler = (method: 'outsideTap' | 'backButton' | 'closeButton') => () => {
    reportEditionEvent(id, EAnalyticsEvent.CLOSED_TABLE_OF_CONTENTS, {method})
    setVisible(false)
  }
  const title = formatDateWithLocale(manifest.publicationDateTimezoneAgnostic, config.dateFormatting.inEditionBottomDateFormat)
  return (
    <SidePanel
      visible={visible}
      aria-label={t('viewer.nav.buttons.sections.label')}
      widthFraction={isTablet() ? 0.4 : 1}
      onBackdropPress={createCloseHandler('outsideTap')}
      onBackButtonPress={createCloseHandler('backButton')}
      style={{...styles.panel, paddingTop: top}}
    >
      <View style={styles.titleRow}>
        <DefaultText role="heading" aria-level={1} text={title} style={styles.title} />
        <Touchable aria-label={t('viewer.nav.close')} onPress={createCloseHandler('closeButton')} style={styles.close}>
          <SectionCloseIcon color={tokens.ColorIconFillDefault} />
        </Touchable>
      </View>
      <FlatList
        ref={list}
        data={names}
        keyExtractor={(_, index) => String(index)}
        getItemLayout={(_, index) => ({length: rowHeight, offset: rowHeight * index, index})}
        onScrollToIndexFailed={({index}) =>
          setTimeout(() => list.current?.scrollToIndex({index, animated, viewPosition: 0.5}), RETRY_MILLIS)
        }
        renderItem={({item, index}) => (
          <SectionRow name={item} isCurrent={index === currentIndex} onPress={() => onSelect(item)} />
        )}
        ListFooterComponent={<View style={{height: bottom}} />}
      />
    </SidePanel>
  )
})

const useStyles = makeStyles(({tokens, margins, weights}) => ({
  panel: {backgroundColor: tokens.ColorTableOfContentsBackgroundcolor},
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: margins.m,
    borderBottomColor: tokens.ColorTableOfContentsTitleBorderBottom,
    borderBottomWidth: tokens.SizeTableOfContentsTitleBorderBottomWidth,
  },
  title: {
    flexShrink: 1,
    color: tokens.ColorTableOfContentsText,
    fontSize: tokens.SizeTableOfContentsTitleFontSize,
    lineHeight: tokens.SizeTableOfContentsTitleLineHeight,
    letterSpacing: tokens.SizeTableOfContentsTitleLetterSpacing,
    fontWeight: weights.bold,
  },
  close: {minWidth: 44, minHeight: 44, padding: margins.m, alignItems: 'center', justifyContent: 'center'},
}))
