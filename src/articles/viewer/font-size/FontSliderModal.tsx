/*
 * Shows a sheet with the slider for the text size while the flag in the store is set. The close
 * button, the backdrop, the back button of the device and a swipe down on the header share one
 * `close` function, which reports the event and clears the flag. Unmounting clears the flag
 * without a report. The sheet's vertical position is the sum of two animated values, one for
 * dragging and one for opening.
 */
import {useEffect} from 'react'
import {Animated, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSelector} from 'react-redux'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {icons} from '#/icons/icon-set'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {FontSlider} from '#/settings/display/FontSlider'
import {CloseButton} from '#/ui/buttons/CloseButton'
import {FontSliderCloseIcon} from '#/ui/icons/icons'
import {BaseModal} from '#/ui/modals/BaseModal'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useAnimatedNumber} from '#/ui/use-animated-number'
import {useSwipeDown} from '#/ui/use-swipe-down'

import {closeFontModal, selectIsFontModalVisible} from './font-modal-slice'

const RADIUS = 20
/**
 * Space above the content, and below it on tablets or where the device has no bottom inset. On a
 * phone with an inset of 34, the 34 replaces these 20 instead of being added.
 */
const PADDING = 20

/** A sheet for changing the text size. The article behind it changes immediately. */
export function FontSliderModal({publicationIdentifier}: {publicationIdentifier: PublicationIdentifier}) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  const {height} = useWindowDimensions()
  // Kept in the store instead of in this component, because the button that opens the sheet is
  // rendered elsewhere, in the header or footer.
  const visible = useSelector(selectIsFontModalVisible)
  const close = () => {
    reportEditionEvent(publicationIdentifier, EAnalyticsEvent.CLOSED_FONT_ARTICLE_VIEWER)
    void Store.dispatch(closeFontModal())
  }
  // If a link navigates away from the article, the sheet must close too. Otherwise it would be open when the next article is
  // displayed.
  useEffect(() => () => void Store.dispatch(closeFontModal()), [])
  // The handlers are attached to the sheet's header and not to the whole sheet, so that dragging
  // the slider isn't taken for a swipe down.
  const {offset, handlers} = useSwipeDown(close)
  // Distance by which the sheet is pushed down: 0 while visible, a third of the window height
  // while hidden, so 300 for a height of 900. The sheet thus starts from below when it opens. It
  // is added to the swipe offset, so both can act at once.
  const hiddenOffset = useAnimatedNumber(visible ? 0 : height / 3, {duration: 200, jumps: !visible})
  const title = t('modals.changeFontSize')
  return (
    <BaseModal
      aria-label={title}
      visible={visible}
      animation={visible ? 'fade' : 'none'}
      // A light backdrop, so that the user can see how the text changes.
      backdropOpacity={0.2}
      onBackdropPress={close}
      onBackButtonPress={close}
      style={styles.screen}
    >
      <Animated.View
        style={[
          styles.sheet,
          {
            paddingBottom: isTablet() ? PADDING : bottom || PADDING,
            transform: [{translateY: Animated.add(offset, hiddenOffset)}],
          },
        ]}
      >
        <View style={styles.header} {...handlers}>
          <DefaultText role="heading" text={title} style={styles.title} />
          <CloseButton
            aria-label={t('viewer.nav.close')}
            icon={icons.fontSliderClose && <FontSliderCloseIcon />}
            onPress={close}
          />
        </View>
        <FontSlider description={t('settings.display.content.dragSlider')} />
      </Animated.View>
    </BaseModal>
  )
}

/**
 * On phones the sheet sits at the bottom edge with rounded upper corners. On tablets it is a
 * centred box of fixed width, so all four corners are rounded.
 */
const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  screen: isTablet() ? {alignItems: 'center', justifyContent: 'center'} : {justifyContent: 'flex-end'},
  sheet: {
    paddingTop: PADDING,
    backgroundColor: tokens.ColorBackgroundLayer1,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
    ...getShadow(componentSettings.shadows.large),
    ...(isTablet() && {width: componentSettings.margins.tabletModalWidth, borderRadius: RADIUS}),
  },
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginHorizontal: margins.m},
  title: {fontSize: tokens.SizeFontSliderTitleFontSize, fontWeight: tokens.TextFontSliderTitleFontWeight},
}))
