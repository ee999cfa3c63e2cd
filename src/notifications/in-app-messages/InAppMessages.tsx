import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {useInAppMessageStore} from './store'

const InAppMessageModal = loadedWhenDrawn(() => import('./InAppMessageModal'))

/** Most days the publisher has nothing to say. */
export function InAppMessages() {
  const {inAppMessageData} = useInAppMessageStore()
  return inAppMessageData.id ? <InAppMessageModal /> : null
}
