import {useSelector} from 'react-redux'

import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectDeviceSettingsPushNotificationsEnabled} from '#/core/settings/push-notification-state'
import {checkDeviceSettingsPermissionForNotifications} from '#/notifications/service/permission'
import {useTopicCategories} from '#/notifications/topics/use-topic-categories'
import {TopicCategoryList} from '#/ui/list/TopicCategoryList'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'

import {PermissionPrompt} from './PermissionPrompt'
import {type TopicChoiceOptions, useTopicChoice} from './use-topic-choice'

interface Props extends TopicChoiceOptions {
  /** Ids of the topic categories to display. Defaults to all categories. */
  categoryIds?: Iterable<string>
  /** If true, the user can select topics before they have allowed notifications. */
  allowDisabledPermissions?: boolean
}

/** Lets the user choose the topics of notifications. */
export function PushNotificationSettings({categoryIds, allowDisabledPermissions, ...options}: Props) {
  const isPermitted = useSelector(selectDeviceSettingsPushNotificationsEnabled)
  const canSelectTopics = isPermitted || !!allowDisabledPermissions
  const {topics, toggleTopic} = useTopicChoice(options)
  useWillFocus(() => {
    void checkDeviceSettingsPermissionForNotifications()
    reportEvent(EAnalyticsEvent.OPENED_NOTIFICATIONS_SETTINGS)
  })
  return (
    <>
      {!canSelectTopics && <PermissionPrompt />}
      <TopicCategoryList
        notificationTopicCategories={useTopicCategories(categoryIds)}
        subscribedTopics={topics}
        deviceSettingsPushesEnabled={canSelectTopics}
        togglePushNotificationSubscription={toggleTopic}
        roundBorders={isTablet()}
      />
    </>
  )
}
