import {useState} from 'react'
import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {UrlNavigationIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {StyledInput} from '#/ui/widgets/StyledInput'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

const {startNewSession} = useExternalWebContentSessionStore.getState()

/** Lets developers open any URL in this tab. */
export function DeveloperUrlBar({moduleKey, url = ''}: {moduleKey: string; url?: string}) {
  const styles = useStyles()
  const [text, setText] = useState(url)
  const handleSubmit = () => {
    if (text.startsWith('http')) startNewSession(moduleKey, text)
  }
  const label = t('externalWebContent.webView.label')
  const button = (
    <Touchable aria-label={label} onPressIn={handleSubmit} style={styles.button}>
      <UrlNavigationIcon />
    </Touchable>
  )
  return (
    <View style={styles.bar}>
      <StyledInput
        label={label}
        value={text}
        autoCapitalize="none"
        onChangeText={setText}
        onSubmitEditing={handleSubmit}
        rightAccessory={button}
      />
    </View>
  )
}

const useStyles = makeStyles(({margins}) => ({
  bar: {paddingHorizontal: margins.s},
  // The icon only fills the upper left part of its drawing area.
  button: {width: 44, paddingTop: 12, paddingLeft: 8, overflow: 'hidden'},
}))
