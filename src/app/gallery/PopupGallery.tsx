import {useContext} from 'react'

import {Button} from '#/ui/buttons/Button'
import {PopupContext} from '#/ui/popup/popup-context'
import {hidePopupAction, showPopupAction, type PopupContent} from '#/ui/popup/popup-state'
import {Popup} from '#/ui/popup/Popup'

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

export function GalleryPopupHost() {
  const [{title = '', autoDismiss = 2000, onDismiss, ...state}, dispatch] = useContext(PopupContext)
  const dismiss = () => {
    onDismiss?.()
    dispatch(hidePopupAction())
  }
  return <Popup {...state} title={title} autoDismiss={autoDismiss} onDismiss={dismiss} floating />
}
