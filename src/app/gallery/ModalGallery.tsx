import {useState} from 'react'

import {Button} from '#/ui/buttons/Button'
import {removeAdHocModal, showAdHocModal, type AdHocModalProps} from '#/ui/modals/ad-hoc-modal-slot'
import {CardList1ContentViewAppEventModal} from '#/ui/modals/CardList1ContentViewAppEventModal'
import {DiscoveryModal} from '#/ui/modals/DiscoveryModal'
import {FullScreenModal} from '#/ui/modals/FullScreenModal'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'
import {ModalCloseHeader} from '#/ui/modals/ModalHeader'
import {ModalTitle} from '#/ui/modals/ModalTitle'
import {SidePanel} from '#/ui/modals/SidePanel'
import {WindowModal} from '#/ui/modals/WindowModal'
import {DefaultText} from '#/ui/text/DefaultText'
import {useTokens} from '#/ui/theme/theme-context'

import {GallerySection} from './GallerySection'

/** Analytics parameters for the event that a modal was opened. */
const analytics = {modalIdentifier: ModalType.SIMPLE, modalTrigger: ModalTrigger.DISCOVERY_FLOW}

/** Tests `showAdHocModal()`, which displays at most one modal: the second one replaces the first one. */
function FirstAdHocModal({visible, onDismissed}: AdHocModalProps) {
  return (
    <WindowModal
      visible={visible}
      onDismissed={onDismissed}
      primaryButtonText="Replace me"
      onPrimaryButtonClick={() => showAdHocModal(SecondAdHocModal, analytics)}
    >
      <DefaultText text="First modal" />
    </WindowModal>
  )
}

/** Replaces the first modal. */
function SecondAdHocModal({visible, onDismissed}: AdHocModalProps) {
  return (
    <WindowModal
      visible={visible}
      onDismissed={onDismissed}
      secondaryButtonText="Remove this modal"
      onSecondaryButtonClick={removeAdHocModal}
    >
      <DefaultText text="Second modal" />
    </WindowModal>
  )
}

type ModalName = 'sheet' | 'window' | 'discovery' | 'panel' | undefined

export function ModalGallery() {
  const [displayedModal, setDisplayedModal] = useState<ModalName>()
  const tokens = useTokens()
  const close = () => setDisplayedModal(undefined)
  const modalProps = {
    onDismissed: close,
    primaryButtonText: 'Keep me posted',
    secondaryButtonText: 'Not now',
    onPrimaryButtonClick: close,
    onSecondaryButtonClick: close,
  }
  return (
    <GallerySection title="Modals">
      <Button onPress={() => setDisplayedModal('sheet')}>Full-screen sheet</Button>
      <Button onPress={() => setDisplayedModal('window')}>Window</Button>
      <Button onPress={() => setDisplayedModal('discovery')}>Discovery</Button>
      <Button onPress={() => setDisplayedModal('panel')}>Side panel</Button>
      <Button onPress={() => showAdHocModal(FirstAdHocModal, analytics)}>Replaceable modal</Button>
      <Button onPress={() => showAdHocModal(CardList1ContentViewAppEventModal)}>Newsletter</Button>

      <FullScreenModal {...modalProps} visible={displayedModal === 'sheet'} aria-label="Sheet" closeButton borderedFooter>
        <ModalTitle item={{name: 'PlatformNotificationOsSettings'}} />
        <DefaultText text="The content of a sheet" />
      </FullScreenModal>
      <WindowModal {...modalProps} visible={displayedModal === 'window'} aria-label="Window">
        <DefaultText text="A window says one thing, in a sentence or two, and offers a way on and a way out." />
      </WindowModal>
      <DiscoveryModal
        {...modalProps}
        visible={displayedModal === 'discovery'}
        closeButton
        title="Read it your way"
        description="Choose between the printed page and a page made for your screen. You can change this at any time in the settings."
      />
      <SidePanel
        visible={displayedModal === 'panel'}
        aria-label="Side panel"
        widthFraction={0.7}
        onBackdropPress={close}
        onBackButtonPress={close}
        style={{backgroundColor: tokens.ColorBackgroundLayer1}}
      >
        <ModalCloseHeader onDismissed={close} />
      </SidePanel>
    </GallerySection>
  )
}
