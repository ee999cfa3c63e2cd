import {useRoute} from '@react-navigation/native'

import {ScrollWrap} from '#/ui/layout/wraps'

import {PushNotificationSettings} from './PushNotificationSettings'

/** Links only carry strings, which are ignored here. Other callers pass an array. */
const readCategories = (value: unknown) => (Array.isArray(value) ? value.map(String) : undefined)

export default function PushNotificationSettingsScreen() {
  const {categoryIds} = (useRoute().params ?? {}) as {categoryIds?: unknown}
  return (
    <ScrollWrap>
      <PushNotificationSettings categoryIds={readCategories(categoryIds)} />
    </ScrollWrap>
  )
}
