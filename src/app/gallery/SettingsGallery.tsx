import {useState} from 'react'
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {FooterSeparator, ItemSeparator} from '#/ui/list/separators'
import {Description, LargeText, LinkText, Value} from '#/ui/list/settings-texts'
import {LinkWrap, SingleLineWrap} from '#/ui/list/settings-wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {ToggleItem} from '#/ui/list/ToggleItem'
import {TopicCategoryList} from '#/ui/list/TopicCategoryList'

import {GallerySection} from './GallerySection'

const categories = [
  {
    title: 'News',
    description: 'At most three a day.',
    topics: [
      {topicName: 'breaking', title: 'Breaking news', description: 'When it can’t wait until tomorrow’s edition'},
      {topicName: 'politics', title: 'Politics'},
    ],
  },
]

export function SettingsGallery() {
  const [isOn, setOn] = useState(true)
  const [topics, setTopics] = useState(['breaking'])
  const toggle = (name: string) => setTopics(topics.includes(name) ? topics.filter(other => other !== name) : [...topics, name])
  return (
    <GallerySection title="Settings">
      <View>
        <SettingsSection title="Downloads" description="Over wireless networks only">
          <ToggleItem
            label="Automatic download"
            description="New editions are on this device before you get up."
            value={isOn}
            onValueChange={setOn}
          />
          <ItemSeparator />
          <ToggleItem label="Disabled" description="It refuses every touch." value={!isOn} onValueChange={setOn} disabled />
          <ItemSeparator />
          <SingleLineWrap>
            <LargeText text="Version" />
            <Value text="10.84.10" />
          </SingleLineWrap>
          <ItemSeparator />
          <LinkWrap role="link" onPress={() => setOn(!isOn)}>
            <LinkText text="Terms of use" />
            <Description text="Turns the first switch, too" />
          </LinkWrap>
        </SettingsSection>
        <TopicCategoryList
          notificationTopicCategories={categories}
          subscribedTopics={topics}
          deviceSettingsPushesEnabled={isOn}
          togglePushNotificationSubscription={toggle}
          roundBorders={isTablet()}
        />
        <FooterSeparator />
      </View>
    </GallerySection>
  )
}
