import type {PushTopic} from '#/core/config/groups/notifications'

const removeDuplicates = (names: string[]) => [...new Set(names)]

/**
 * Updates the selected topics after the publisher has renamed, split or merged some of them. Adds the successors of each selected
 * topic, and removes the topics that no longer exist. A topic can have successors and still exist, for example after a split.
 */
export function migrateTopics(selectedTopics: string[], topics: Pick<PushTopic, 'topicName' | 'previousTopicsToMap'>[]) {
  const existingTopics = new Set(topics.map(({topicName}) => topicName))
  const keptTopics = selectedTopics.filter(name => existingTopics.has(name))
  const successors = selectedTopics.flatMap(name =>
    topics.filter(({previousTopicsToMap}) => previousTopicsToMap?.includes(name)).map(({topicName}) => topicName),
  )
  const migratedTopics = removeDuplicates([...keptTopics, ...successors])
  const removedTopics = removeDuplicates(selectedTopics).filter(name => !migratedTopics.includes(name))
  return {migratedTopics, removedTopics}
}
