import {lazyComponent} from '#/ui/navigation/lazy-component'

import {useInAppMessageStore} from './store'

const InAppMessageModal = lazyComponent(() => import('./InAppMessageModal'))

/** The modal's code is loaded only if there is a message. */
export function InAppMessages() {
  const {inAppMessageData} = useInAppMessageStore()
  return inAppMessageData.id ? <InAppMessageModal /> : null
}
