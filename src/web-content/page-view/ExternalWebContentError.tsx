import {useEffect, useEffectEvent, useState} from 'react'
import {View} from 'react-native'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {getDeviceWidth, isTablet} from '#/core/device-facts'
import {getAppDimensions} from '#/core/device-state'
import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {t} from '#/i18n/translate'
import {StyledButton, StyledButtonText} from '#/ui/buttons/StyledButton'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

interface Props {
  /** Where the texts are found. */
  errorPath?: string
  /** Runs on a press, and by itself once the connection is back. */
  onRetry?: () => void
}

const SMALL_WIDTH = 375

const getTitleSize = () => {
  if (getDeviceWidth() <= SMALL_WIDTH) return 'l'
  return isTablet() ? 'xxl' : 'l'
}

/** Covers a page view whose page can't be shown. */
export function ExternalWebContentError({errorPath, onRetry}: Props) {
  const {tokens, x, fontSizes} = useTheme()
  const styles = useStyles()
  const [blockHeight, setBlockHeight] = useState(0)
  const retryWhenReconnected = useEffectEvent((status: EConnectivityChangeStatus) => {
    if (status === EConnectivityChangeStatus.RECONNECTED) onRetry?.()
  })
  useEffect(() => ConnectivityListener.addConnectionStatusChangedListener(status => retryWhenReconnected(status)), [])
  const path = errorPath || 'externalWebContent.error'
  const top = blockHeight && getAppDimensions().height / 2 - x.bottomMenuBar.height - blockHeight / 2
  const opacity = top > 0 ? tokens.OpacityVisible : tokens.OpacityHidden
  return (
    <View role="alert" style={styles.page}>
      <View style={[styles.block, {top, opacity}]} onLayout={({nativeEvent}) => setBlockHeight(nativeEvent.layout.height)}>
        <DefaultText role="heading" style={[styles.title, {fontSize: fontSizes[getTitleSize()]}]} text={t(`${path}.title`)} />
        <DefaultText style={styles.content} text={t(`${path}.content`)} />
        {onRetry && (
          <StyledButton onPress={onRetry} style={styles.button}>
            <StyledButtonText>{t('externalWebContent.retry', {defaultValue: 'Try again'})}</StyledButtonText>
          </StyledButton>
        )}
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, fonts, fontSizes, lineHeights, margins}) => ({
  page: {position: 'absolute', inset: 0, alignItems: 'center', backgroundColor: tokens.ColorBackgroundDefault},
  block: {position: 'absolute', left: 20, right: 20, alignItems: 'center'},
  title: {color: tokens.ColorTextPrimary, fontFamily: fonts.headerTitle, lineHeight: lineHeights.xxl, textAlign: 'center'},
  content: {
    color: tokens.ColorTextSubdued,
    fontFamily: fonts.main,
    fontSize: fontSizes.s,
    lineHeight: lineHeights.l,
    textAlign: 'center',
  },
  button: {width: 200, marginTop: margins.l},
}))
