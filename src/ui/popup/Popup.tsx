import {useEffect, useEffectEvent} from 'react'
import {Animated, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {SectionCloseIconSmall} from '#/ui/icons/icons'
import {Announcement} from '#/ui/text/Announcement'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

import {getPopupOffset, POPUP_CONTAINER_PADDING, type PopupSurroundings} from './popup-offset'
import type {PopupContent} from './popup-state'
import {PopupLink} from './PopupLink'
import {usePopupPosition} from './use-popup-position'

type Props = PopupContent & {
  visible: boolean
  floating?: boolean
  requestId?: number
  surroundings?: PopupSurroundings
}

/** A short message in a bubble near the bottom of the screen. */
export function Popup({
  visible,
  title,
  description,
  link,
  linkMessage,
  onDismiss,
  autoDismiss = 0,
  tiny = false,
  floating = false,
  onLinkPress,
  requestId,
  surroundings = {},
}: Props) {
  const theme = useTheme()
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  const offset = getPopupOffset(surroundings, theme, bottom, floating)
  const position = usePopupPosition(offset, visible, !!surroundings.isMiniPlayerShown)

  const dismiss = useEffectEvent(() => onDismiss?.())
  useEffect(() => {
    if (!visible || !title || autoDismiss <= 0) return
    const timer = setTimeout(() => dismiss(), autoDismiss)
    return () => clearTimeout(timer)
  }, [visible, title, autoDismiss, requestId])

  if (!visible) return null
  const isLinkShown = !tiny && !!link && !!linkMessage
  const hasOnlyTitle = !description && !isLinkShown
  const hasCloseButton = autoDismiss === 0
  return (
    <Animated.View testID="popup-container" style={[styles.container, position]}>
      <Announcement
        role="alert"
        text={tiny ? title : [title, description].join(' ')}
        style={[styles.bubble, tiny && styles.tinyBubble]}
      >
        <DefaultText text={title} style={[styles.title, hasCloseButton && styles.besideButton]} />
        {!tiny && <DefaultText text={description} style={styles.description} />}
        {isLinkShown && <PopupLink link={link} text={linkMessage} onPress={onLinkPress} />}
        {!tiny && hasOnlyTitle && <View style={styles.bottomSpace} />}
        {hasCloseButton && (
          <Touchable aria-label={t('errors.alerts.close')} hitSlop={14} onPress={onDismiss} style={styles.close}>
            <SectionCloseIconSmall color={theme.tokens.ColorIconFillLight} />
          </Touchable>
        )}
      </Announcement>
    </Animated.View>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  container: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    zIndex: 5,
    padding: POPUP_CONTAINER_PADDING,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  bubble: {
    width: '100%',
    maxWidth: 466,
    paddingHorizontal: 16,
    paddingTop: 12,
    borderRadius: 8,
    backgroundColor: tokens.ColorPopupBackgroundcolor,
    boxShadow: `0px 2px 1.41px rgba(0, 0, 0, ${tokens.Opacity20})`,
  },
  tinyBubble: {paddingVertical: 16},
  title: {fontSize: 15, lineHeight: 18, fontWeight: 500, color: tokens.ColorPopupText},
  besideButton: {paddingRight: 24},
  description: {marginVertical: 8, fontSize: 12, lineHeight: 14, fontWeight: 400, color: tokens.ColorPopupText},
  bottomSpace: {height: 12},
  close: {position: 'absolute', top: 8, right: 8},
}))
