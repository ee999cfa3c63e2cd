import {useContext} from 'react'

import {Button} from '#/ui/buttons/Button'
import {PopupContext} from '#/ui/popup/popup-context'
import {showPopupAction, type PopupContent} from '#/ui/popup/popup-state'

import {GallerySection} from './GallerySection'

const requests: Record<string, PopupContent> = {
  'Popup, 2 seconds': {title: 'Saved to your bookmarks'},
  'Popup, small': {title: 'Copied to clipboard', tiny: true, description: 'Not shown'},
  'Popup that stays': {
    title: 'Some services are not available',
    description: 'You can read the editions on this device. We are working on the rest.',
    autoDismiss: 0,
    link: 'https://thequillet.example/status',
    linkMessage: 'More about this',
  },
}

export function PopupGallery() {
  const [, dispatch] = useContext(PopupContext)
  return (
    <GallerySection title="Popup">
      {Object.entries(requests).map(([name, request]) => (
        <Button key={name} onPress={() => dispatch(showPopupAction(request))}>
          {name}
        </Button>
      ))}
    </GallerySection>
  )
}
