import {useRef, useState} from 'react'
import {type TextInput as Input, TextInput, View} from 'react-native'

import {columnWidth} from '#/articles/list/ArticleList'
import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {ClearSearchIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

interface Props {
  text: string
  onChange: (text: string) => void
}

export function SearchBar({text, onChange}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const input = useRef<Input>(null)
  const [isFocused, setFocused] = useState(false)
  const clear = () => {
    onChange('')
    input.current?.focus()
  }
  return (
    <View style={[styles.bar, isFocused && styles.focused]}>
      <TextInput
        ref={input}
        testID="SearchBar"
        autoFocus
        inputMode="search"
        enterKeyHint="search"
        autoCorrect={false}
        value={text}
        onChangeText={onChange}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        aria-label={t('search.inputPlaceHolder')}
        placeholder={t('search.inputPlaceHolder')}
        placeholderTextColor={tokens.ColorSearchBarPlaceholderText}
        style={styles.input}
      />
      {text !== '' && (
        <Touchable
          testID="SearchBar-Clear"
          aria-label={t('captions.clearSearch')}
          hitSlop={4}
          style={styles.clear}
          onPress={clear}
        >
          <ClearSearchIcon />
        </Touchable>
      )}
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fonts, fontSizes}) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: columnWidth,
    height: 48,
    backgroundColor: tokens.ColorSearchBarBackgroundcolor,
    borderWidth: 1,
    borderColor: tokens.ColorSearchBarBackgroundcolor,
    borderRadius: tokens.SizeSavedArticleCardBorderRadius,
  },
  focused: {borderColor: tokens.ColorBorderSecondary},
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    paddingHorizontal: margins.m,
    color: tokens.ColorTextDefault,
    fontFamily: fonts.main,
    fontSize: fontSizes.m,
    // The search bar has its own focus style, so the browser's focus ring is removed.
    outlineWidth: 0,
    boxShadow: 'none',
  },
  clear: {width: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
}))
