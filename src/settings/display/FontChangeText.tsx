import {memo} from 'react'

import {DefaultText} from '#/ui/text/DefaultText'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'

/** Sample text that shows the selected text size. */
export const FontChangeText = memo(function FontChangeText({text, factor = 1}: {text: string; factor?: number}) {
  const {tokens} = useTheme()
  const {mainCpList: mainFont} = useComponentSettings().fonts
  return (
    <DefaultText
      text={text}
      style={{
        fontFamily: mainFont,
        fontSize: tokens.SizeFontChangeTextBodyFontSize * factor,
        lineHeight: tokens.SizeFontChangeTextBodyLineHeights * factor,
        color: tokens.ColorTextAccent,
        textAlign: tokens.AlignmentFontChangeTextBodyTextAlign,
      }}
    />
  )
})
