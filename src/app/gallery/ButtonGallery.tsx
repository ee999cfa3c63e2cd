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
  const handlePress = () => setPresses(presses + 1)
  return (
    <GallerySection title="Buttons">
      <DefaultText text={`Pressed ${presses} times`} />
      <Button onPress={handlePress}>Button</Button>
      <Button onPress={handlePress} disabled>
        Button, disabled
      </Button>
      <Button
        onPress={handlePress}
        backgroundColor={tokens.ColorButtonAlertBackgroundcolor}
        fontWeight="bold"
        paddingVertical={20}
      >
        Button with a look of its own
      </Button>
      <View style={{flexDirection: 'row'}}>
        <FlexButton onPress={handlePress}>
          <StyledButtonText>Left</StyledButtonText>
        </FlexButton>
        <FlexButton onPress={handlePress}>
          <StyledButtonText>Right</StyledButtonText>
        </FlexButton>
      </View>
      <ContinueButton onPress={handlePress}>
        <ContinueButtonText>Continue</ContinueButtonText>
      </ContinueButton>
      <View style={{flexDirection: 'row', alignItems: 'center', gap: 24, paddingVertical: 12}}>
        <TextButton onClick={handlePress}>Text button</TextButton>
        <TextButton onClick={handlePress} usePrimaryColor underline>
          Primary, underlined
        </TextButton>
        <CircularIconButton
          aria-label="Round button"
          icon={<SearchIcon color={tokens.ColorIconFillLight} size={16} />}
          onPress={handlePress}
          style={{width: 24}}
        />
      </View>
    </GallerySection>
  )
}
