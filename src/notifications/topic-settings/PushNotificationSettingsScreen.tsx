import {useRoute} from '@react-navigation/native'

import {ScrollWrap} from '#/ui/layout/wraps'

import {PushNotificationSettings} from './PushNotificationSettings'

/** Reads the category ids from the route parameters. Parameters of links are always strings and are ignored. */
const readCategories = (value: unknown) => (Array.isArray(value) ? value.map(String) : undefined)

export default function PushNotificationSettingsScreen() {
  const {categoryIds} = (useRoute().params ?? {}) as {categoryIds?: unknown}
  return (
    <ScrollWrap>
      <PushNotificationSettings categoryIds={readCategories(categoryIds)} />
    </ScrollWrap>
  )
}
