import {useEffect, useState} from 'react'
import {View} from 'react-native'

import {config} from '#/core/config/config'
import {SPLASH_IMAGE_FILENAME} from '#/core/constants'
import {getAssetPath} from '#/core/file-system/app-paths'
import {t} from '#/i18n/translate'
import {PackagedImage} from '#/ui/PackagedImage'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {Loading} from '#/ui/widgets/Loading'

import {LOADING_INDICATOR_DELAY, StartPicture} from './StartPicture'

export const Splash = () => (config.showSplashScreen ? <SplashPage /> : <DelayedLoading />)

function DelayedLoading() {
  const [isDelayOver, setDelayOver] = useState(LOADING_INDICATOR_DELAY === 0)
  useEffect(() => {
    const timer = setTimeout(setDelayOver, LOADING_INDICATOR_DELAY, true)
    return () => clearTimeout(timer)
  }, [])
  return isDelayOver ? <Loading /> : <StartPicture />
}

function SplashPage() {
  const styles = useStyles()
  return (
    <View style={styles.page}>
      <View style={styles.upperHalf}>
        <PackagedImage resizeMode="contain" path={getAssetPath(SPLASH_IMAGE_FILENAME)} style={styles.picture} />
      </View>
      <View style={styles.lowerHalf}>
        <DefaultText type="splashTitle" style={styles.title} text={t('splashScreen.title')} />
        <DefaultText type="splashDescription" style={styles.description} text={t('splashScreen.description')} />
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  page: {flex: 1, backgroundColor: tokens.ColorSplashBackgroundcolor},
  upperHalf: {flex: 1, alignItems: 'center', justifyContent: 'flex-end'},
  lowerHalf: {flex: 1, alignItems: 'center'},
  picture: {width: tokens.SizeSplashImageWidth, height: tokens.SizeSplashImageHeight},
  title: {color: tokens.ColorSplashTitle, fontSize: tokens.SizeSplashTitleFont, fontWeight: tokens.TextSplashTitleFontWeight},
  description: {
    color: tokens.ColorSplashDescription,
    fontSize: tokens.SizeSplashDescriptionFont,
    fontWeight: tokens.TextSplashDescriptionFontWeight,
    textAlign: 'center',
  },
}))
