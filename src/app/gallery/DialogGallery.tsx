import {useState} from 'react'

import {showAlert} from '#/platform/alert'
import type {AlertButton} from '#/platform/alert.types'
import {Button} from '#/ui/buttons/Button'
import {DefaultText} from '#/ui/text/DefaultText'

import {GallerySection} from './GallerySection'

export function DialogGallery() {
  const [pressedButton, setPressedButton] = useState('none')
  const createButton = (text: string, style?: AlertButton['style']) => ({text, style, onPress: () => setPressedButton(text)})
  const showDialog = (...buttons: AlertButton[]) =>
    showAlert({
      title: 'Delete this edition?',
      message: 'You can download it again as long as it is in the archive.',
      buttons,
    })
  return (
    <GallerySection title="Alerts">
      <DefaultText text={`Last answer: ${pressedButton}`} />
      <Button onPress={() => showDialog(createButton('OK'))}>One button</Button>
      <Button onPress={() => showDialog(createButton('Cancel', 'cancel'), createButton('Delete', 'destructive'))}>
        Two buttons
      </Button>
      <Button
        onPress={() =>
          showDialog(createButton('Delete', 'destructive'), createButton('Keep for a week'), createButton('Cancel', 'cancel'))
        }
      >
        Three buttons
      </Button>
    </GallerySection>
  )
}
