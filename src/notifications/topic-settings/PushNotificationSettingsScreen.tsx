import {useRoute} from '@react-navigation/native'

import {ScrollWrap} from '#/ui/layout/wraps'

import {PushNotificationSettings} from './PushNotificationSettings'

/** Returns undefined if a link has opened the screen, because link parameters are strings instead of arrays. */
const parseCategoryIds = (value: unknown) => (Array.isArray(value) ? value.map(String) : undefined)

export default function PushNotificationSettingsScreen() {
  const {categoryIds} = (useRoute().params ?? {}) as {categoryIds?: unknown}
  return (
    <ScrollWrap>
      <PushNotificationSettings categoryIds={parseCategoryIds(categoryIds)} />
    </ScrollWrap>
  )
}
