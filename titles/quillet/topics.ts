import type {PushTopicCategory} from '#/core/config/groups/notifications'

/** `previousTopicsToMap` lists former topics. Their subscribers are automatically subscribed to the new topic. */
export const topicCategories: PushTopicCategory[] = [
  {
    title: 'Keep up to date',
    categoryId: 'general',
    topics: [
      {
        topicName: 'topStories',
        title: 'Top stories',
        description: 'Breaking news and opinion, sent throughout the day',
        defaultEnabled: true,
        previousTopicsToMap: ['liveNews'],
      },
      {
        topicName: 'personalised',
        title: 'Recommended for you',
        description: 'Hand-picked stories, tailored to your interests',
        defaultEnabled: true,
        previousTopicsToMap: [
          ...['liveNews', 'edition', 'briefing', 'politics', 'business', 'people', 'sport', 'football'],
          ...['features', 'culture', 'travel'],
          ...['Politics_OLD', 'Economy_OLD', 'Money_OLD', 'Technology_OLD', 'People_OLD'],
          ...['MaraQuillon', 'TobiasFenn', 'IrisHallworth', 'EdmundPryce'],
        ],
      },
    ],
  },
]
