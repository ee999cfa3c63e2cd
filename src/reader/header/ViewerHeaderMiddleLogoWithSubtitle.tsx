import {View} from 'react-native'

import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

import {formatEditionDate} from './edition-date'
import type {HeaderItemProps} from './item.types'

export function ViewerHeaderMiddleLogoWithSubtitle(props: HeaderItemProps) {
  const styles = useStyles()
  return (
    <View style={styles.column}>
      <HeaderClientLogoMiddle />
      <ViewerHeaderSubtitle {...props} />
    </View>
  )
}

/** The name and the date of the edition. */
function ViewerHeaderSubtitle({manifest, publicationTitlePosition: position}: HeaderItemProps) {
  const styles = useStyles()
  const tokens = useTokens()
  const option = config.reader.header.logoWithSubtitleOptions?.find(candidate => candidate.publicationTitlePosition === position)
  const publicationTitle = option?.subtitle || t('viewer.header.logo.defaultSubtitle')
  const publicationDate = formatEditionDate(manifest.publicationDateTimezoneAgnostic, option?.dateFormat)
  return (
    <View style={styles.subtitle}>
      <StyledText type="reader" style={[styles.text, option?.color && {color: option.color(tokens)}]}>
        {t('viewer.header.logo.subtitle', {publicationTitle})}
      </StyledText>
      <StyledText type="reader" style={styles.text}>
        {` ${t('viewer.header.logo.date', {publicationDate})}`}
      </StyledText>
    </View>
  )
}

const useStyles = makeStyles(({tokens, lineHeights, margins}) => ({
  column: {alignItems: 'center', justifyContent: 'center'},
  subtitle: {flexDirection: 'row', justifyContent: 'center', marginTop: margins.xxs},
  text: {
    fontSize: tokens.SizeReaderHeaderLogoSubtitleFontSize,
    lineHeight: lineHeights.xs,
    color: tokens.ColorReaderHeaderLogoSubtitle,
  },
}))
