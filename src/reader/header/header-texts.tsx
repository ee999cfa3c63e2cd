import {config} from '#/core/config/config'
import {MAX_HEADER_TEXT_SCALE} from '#/core/constants'
import {StyledText, type StyledTextProps} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'

/** The text style of the page progress, such as "3 of 24". */
function ProgressText({style, ...props}: StyledTextProps) {
  const styles = useStyles()
  return (
    <StyledText
      type="headerTitle"
      numberOfLines={1}
      maxFontSizeMultiplier={MAX_HEADER_TEXT_SCALE}
      {...props}
      style={[styles.location, style]}
    />
  )
}

export {ProgressText as LocationPage}

export function ProgressSection(props: StyledTextProps) {
  const styles = useStyles()
  return <ProgressText {...props} style={styles.section} />
}

/** The character between the section and the page numbers. */
export function ProgressSeparator() {
  const styles = useStyles()
  return (
    <ProgressText aria-hidden style={styles.progressSeparator}>
      {config.reader.categorySections.pageProgressSeparator}
    </ProgressText>
  )
}

export function HeaderSeparator() {
  const styles = useStyles()
  return (
    <StyledText type="headerTitle" aria-hidden maxFontSizeMultiplier={MAX_HEADER_TEXT_SCALE} style={styles.separator}>
      {config.reader.categorySections.pageProgressSeparator}
    </StyledText>
  )
}

export function DateText({bold, style, ...props}: StyledTextProps & {bold?: boolean}) {
  const styles = useStyles()
  return (
    <StyledText
      type="headerTitle"
      testID="ViewerTitle-DateText"
      numberOfLines={1}
      maxFontSizeMultiplier={MAX_HEADER_TEXT_SCALE}
      {...props}
      style={[styles.date, bold && styles.bold, style]}
    />
  )
}

const useStyles = makeStyles(({tokens, fontSizes, lineHeights, margins, weights}, componentSettings) => ({
  location: {
    // If there is little space, only the section name is shortened.
    flexShrink: 0,
    color: tokens.ColorReaderHeaderText,
    fontSize: tokens.SizeViewerHeaderFontSize,
    letterSpacing: tokens.SizeViewerHeaderLetterSpacing,
    lineHeight: lineHeights.m,
    fontWeight: weights.normal,
  },
  section: {fontWeight: weights.bold, flexShrink: 1},
  progressSeparator: {fontWeight: weights.bold, marginHorizontal: margins.xxs},
  separator: {color: tokens.ColorBorderSeparator, fontSize: fontSizes.m, fontWeight: weights.bold},
  date: {
    color: tokens.ColorReaderHeaderText,
    fontSize: fontSizes.m,
    lineHeight: lineHeights.m,
    fontWeight: componentSettings.header.date.fontWeight,
  },
  bold: {fontWeight: weights.bold},
}))
