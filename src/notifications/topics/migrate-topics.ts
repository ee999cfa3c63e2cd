import type {PushTopic} from '#/core/config/groups/notifications'

const unique = (names: string[]) => [...new Set(names)]

/**
 * Updates the selected topics after the publisher has renamed, split or merged some of them: each removed topic is replaced with
 * its successors.
 */
export function migrateTopics(chosen: string[], topics: Pick<PushTopic, 'topicName' | 'previousTopicsToMap'>[]) {
  const current = new Set(topics.map(({topicName}) => topicName))
  const kept = chosen.filter(name => current.has(name))
  const heirs = chosen.flatMap(name =>
    topics.filter(({previousTopicsToMap}) => previousTopicsToMap?.includes(name)).map(({topicName}) => topicName),
  )
  const next = unique([...kept, ...heirs])
  return {next, dropped: unique(chosen).filter(name => !next.includes(name))}
}
