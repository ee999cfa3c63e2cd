import type {ReactNode} from 'react'
import {View} from 'react-native'

import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

/** One UI component with its name as the heading. */
export function GallerySection({title, children}: {title: string; children: ReactNode}) {
  const styles = useStyles()
  return (
    <View style={styles.section}>
      <DefaultText role="heading" text={title} style={styles.title} />
      {children}
    </View>
  )
}

const useStyles = makeStyles(({margins, fontSizes, tokens}) => ({
  section: {padding: margins.m, gap: margins.s},
  title: {
    paddingBottom: margins.xxs,
    borderBottomWidth: 1,
    borderBottomColor: tokens.ColorBorderPrimary,
    fontSize: fontSizes.s,
    fontWeight: 'bold',
  },
}))
