import {Fragment, memo} from 'react'

import {ItemSeparator} from './separators'
import {SettingsSection} from './SettingsSection'
import {ToggleItem} from './ToggleItem'

type Topic = {topicName: string; title: string; description?: string}
type Category = {categoryId?: string; title: string; description?: string; topics: readonly Topic[]}

type Props = {
  notificationTopicCategories?: readonly Category[]
  subscribedTopics: readonly string[]
  /** False if the device blocks notifications. The topics are dimmed then, but can still be chosen. */
  deviceSettingsPushesEnabled: boolean
  togglePushNotificationSubscription: (topicName: string) => void
  roundBorders?: boolean
}

/** The push notification topics by category, each with a switch. */
export const TopicCategoryList = memo(function TopicCategoryList({
  notificationTopicCategories = [],
  subscribedTopics,
  deviceSettingsPushesEnabled,
  togglePushNotificationSubscription,
  roundBorders = true,
}: Props) {
  return notificationTopicCategories.map(({categoryId, title, description, topics}) => (
    <SettingsSection key={categoryId || title} title={title} description={description} disabled={!deviceSettingsPushesEnabled}>
      {!roundBorders && <ItemSeparator />}
      {topics.map((topic, index) => (
        <Fragment key={topic.topicName}>
          {index > 0 && <ItemSeparator />}
          <ToggleItem
            label={topic.title}
            description={topic.description}
            value={subscribedTopics.includes(topic.topicName)}
            onValueChange={() => togglePushNotificationSubscription(topic.topicName)}
          />
        </Fragment>
      ))}
      {!roundBorders && <ItemSeparator />}
    </SettingsSection>
  ))
})
