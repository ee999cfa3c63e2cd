import type {MessageHandler} from './message-dispatcher'

/** Message handlers whose code is only loaded when a page first sends one of these messages. */
export const createLazyHandlers = <Type extends string>(
  messageTypes: readonly Type[],
  loadHandlers: () => Promise<Record<NoInfer<Type>, MessageHandler>>,
): Record<string, MessageHandler> =>
  Object.fromEntries(messageTypes.map(type => [type, async (...args) => (await loadHandlers())[type](...args)]))
