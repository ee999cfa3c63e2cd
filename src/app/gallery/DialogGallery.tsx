import {useState} from 'react'

import {showAlert} from '#/platform/alert'
import type {AlertButton} from '#/platform/alert.types'
import {Button} from '#/ui/buttons/Button'
import {DefaultText} from '#/ui/text/DefaultText'

import {GallerySection} from './GallerySection'

export function DialogGallery() {
  const [answer, setAnswer] = useState('none')
  const button = (text: string, style?: AlertButton['style']) => ({text, style, onPress: () => setAnswer(text)})
  const ask = (...buttons: AlertButton[]) =>
    showAlert({
      title: 'Delete this edition?',
      message: 'You can download it again as long as it is in the archive.',
      buttons,
    })
  return (
    <GallerySection title="Alerts">
      <DefaultText text={`Last answer: ${answer}`} />
      <Button onPress={() => ask(button('OK'))}>One button</Button>
      <Button onPress={() => ask(button('Cancel', 'cancel'), button('Delete', 'destructive'))}>Two buttons</Button>
      <Button onPress={() => ask(button('Delete', 'destructive'), button('Keep for a week'), button('Cancel', 'cancel'))}>
        Three buttons
      </Button>
    </GallerySection>
  )
}
