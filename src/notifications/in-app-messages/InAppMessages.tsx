import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {useInAppMessageStore} from './store'

const InAppMessageModal = loadedWhenDrawn(() => import('./InAppMessageModal'))

/** The modal's code is loaded only if there is a message. */
export function InAppMessages() {
  const {inAppMessageData} = useInAppMessageStore()
  return inAppMessageData.id ? <InAppMessageModal /> : null
}
