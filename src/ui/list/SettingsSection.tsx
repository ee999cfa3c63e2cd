import {type ReactNode} from 'react'
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

type Props = {
  title?: string
  description?: string
  children?: ReactNode
  /** Dims the section. Its rows can still be pressed. */
  disabled?: boolean
  addBottomPadding?: boolean
}

/** A block of settings rows below a title and a description. */
export function SettingsSection({title, description, children, disabled, addBottomPadding = true}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const opacity = disabled ? tokens.Opacity30 : tokens.OpacityVisible
  return (
    <View style={[styles.section, addBottomPadding && styles.bottomPadding, {opacity}]}>
      {!!(title || description) && (
        <View style={styles.header}>
          <DefaultText role="heading" aria-level={2} text={title} style={styles.title} />
          <DefaultText text={description} style={styles.description} />
        </View>
      )}
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}, {listItemList}) => ({
  section: {width: '100%', paddingTop: margins.m},
  bottomPadding: {paddingBottom: margins.xl},
  header: {paddingHorizontal: margins.m, paddingBottom: margins.m},
  title: {
    ...listItemList.sectionTitle,
    color: tokens.ColorListSectiontitleText,
    letterSpacing: tokens.SizeListSectiontitleLetterSpacing,
  },
  description: {...listItemList.sectionDescription, marginTop: margins.xs},
  content: {
    backgroundColor: tokens.ColorListitemDefaultBackgroundcolor,
    borderRadius: isTablet() ? listItemList.borderRadius : 0,
  },
}))
