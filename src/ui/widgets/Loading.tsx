import {memo} from 'react'

import {config} from '#/core/config/config'
import {LOADING_IMAGE_FILENAME} from '#/core/constants'
import {getAssetPath} from '#/core/file-system/app-paths'
import {t} from '#/i18n/translate'
import {PackagedImage} from '#/ui/PackagedImage'
import {Announcement} from '#/ui/text/Announcement'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

/** Fills its parent while content is loading. */
export const Loading = memo(function Loading() {
  const styles = useStyles()
  return (
    <Announcement role="status" text={t('loading')} style={styles.box}>
      <PackagedImage path={getAssetPath(LOADING_IMAGE_FILENAME)} resizeMode="contain" style={styles.logo} />
      <DefaultText text={t('loading')} style={styles.text} />
    </Announcement>
  )
})

const useStyles = makeStyles(({tokens}) => ({
  box: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: tokens.ColorBackgroundLayer1},
  logo: {width: config.customLogoWidth || 50, height: 50, margin: 11, marginTop: 0},
  text: {color: tokens.ColorTextAccent},
}))
