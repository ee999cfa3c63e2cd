import {useState} from 'react'
import {View} from 'react-native'

import {Button} from '#/ui/buttons/Button'
import {CircularIconButton} from '#/ui/buttons/CircularIconButton'
import {ContinueButton, ContinueButtonText} from '#/ui/buttons/ContinueButton'
import {FlexButton} from '#/ui/buttons/FlexButton'
import {StyledButtonText} from '#/ui/buttons/StyledButton'
import {TextButton} from '#/ui/buttons/TextButton'
import {SearchIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {useTokens} from '#/ui/theme/theme-context'

import {GallerySection} from './GallerySection'

export function ButtonGallery() {
  const tokens = useTokens()
  const [presses, setPresses] = useState(0)
  const press = () => setPresses(presses + 1)
  return (
    <GallerySection title="Buttons">
      <DefaultText text={`Pressed ${presses} times`} />
      <Button onPress={press}>Button</Button>
      <Button onPress={press} disabled>
        Button, disabled
      </Button>
      <Button onPress={press} backgroundColor={tokens.ColorButtonAlertBackgroundcolor} fontWeight="bold" paddingVertical={20}>
        Button with a look of its own
      </Button>
      <View style={{flexDirection: 'row'}}>
        <FlexButton onPress={press}>
          <StyledButtonText>Left</StyledButtonText>
        </FlexButton>
        <FlexButton onPress={press}>
          <StyledButtonText>Right</StyledButtonText>
        </FlexButton>
      </View>
      <ContinueButton onPress={press}>
        <ContinueButtonText>Continue</ContinueButtonText>
      </ContinueButton>
      <View style={{flexDirection: 'row', alignItems: 'center', gap: 24, paddingVertical: 12}}>
        <TextButton onClick={press}>Text button</TextButton>
        <TextButton onClick={press} usePrimaryColor underline>
          Primary, underlined
        </TextButton>
        <CircularIconButton
          aria-label="Round button"
          icon={<SearchIcon color={tokens.ColorIconFillLight} size={16} />}
          onPress={press}
          style={{width: 24}}
        />
      </View>
    </GallerySection>
  )
}
