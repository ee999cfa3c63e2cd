import type {MessageHandler} from './message-dispatcher'

/** Message handlers whose code is only loaded when a page first sends one of these messages. */
export const lazyHandlers = <Type extends string>(
  types: readonly Type[],
  load: () => Promise<Record<NoInfer<Type>, MessageHandler>>,
): Record<string, MessageHandler> =>
  Object.fromEntries(types.map(type => [type, async (...message) => (await load())[type](...message)]))
