import {useState} from 'react'

import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {StyledInput} from '#/ui/widgets/StyledInput'

import {GallerySection} from './GallerySection'

export function InputGallery() {
  const [email, setEmail] = useState('')
  const error = email && !email.includes('@') ? 'Please enter a valid e-mail address' : undefined
  return (
    <GallerySection title="Text fields">
      <FlexViewWithBackground style={{padding: 16}}>
        <StyledInput label="E-mail" keyboardType="email-address" value={email} onChangeText={setEmail} error={error} />
        <StyledInput label="Password" secureTextEntry defaultValue="newspaper" />
        <StyledInput label="With an error" error="Please enter your subscription number" />
      </FlexViewWithBackground>
    </GallerySection>
  )
}
