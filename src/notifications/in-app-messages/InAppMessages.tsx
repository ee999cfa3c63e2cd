import {lazyComponent} from '#/ui/navigation/lazy-component'

import {useInAppMessageStore} from './store'

const InAppMessageModal = lazyComponent(() => import('./InAppMessageModal'))

/** Displays the current message, if there is one. The code of the modal isn't loaded before that. */
export function InAppMessages() {
  const {inAppMessageData} = useInAppMessageStore()
  return inAppMessageData.id ? <InAppMessageModal /> : null
}
