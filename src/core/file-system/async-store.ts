import {keyValueStore} from '#/platform/key-value-store'

import {createFileSystemContext, logger, LOGGER_ACTIONS} from './log'

const LARGE = 50_000

const parse = <Item>(text: string | null): Item | undefined => {
  if (!text) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

const warnWhenLarge = (key: string, text: string) => {
  const size = text.length * 2
  if (size <= LARGE) return
  const sizeKB = Math.round(size / 1024)
  logger.warn({
    action: LOGGER_ACTIONS.ASYNC_STORE_LARGE_DATA,
    message: `Storing large data (${sizeKB}KB) for key: ${key}`,
    debugInfo: {key, sizeKB},
    orbel: createFileSystemContext('AsyncStore.store'),
  })
}

/** One kind of record in the key-value store, an entry each. */
export abstract class AsyncStore<Item, Id = string> {
  protected abstract getStorageKey(itemOrId: Item | Id): string
  protected abstract isDataKey(key: string): boolean
  protected abstract getIdFromStorageKey(key: string): Id

  async store(item: Item) {
    const key = this.getStorageKey(item)
    const text = JSON.stringify(item)
    warnWhenLarge(key, text)
    await keyValueStore.setItem(key, text)
  }

  async get(id: Id): Promise<Item | undefined> {
    const text = await keyValueStore.getItem(this.getStorageKey(id))
    return text ? JSON.parse(text) : undefined
  }

  async getMany(ids: Id[]): Promise<(Item | undefined)[]> {
    if (!ids.length) return []
    const texts = await keyValueStore.multiGet(ids.map(id => this.getStorageKey(id)))
    return texts.map(text => parse<Item>(text))
  }

  async remove(id: Id) {
    await keyValueStore.removeItem(this.getStorageKey(id))
  }

  async list(): Promise<Id[]> {
    return (await this.getDataKeys()).map(key => this.getIdFromStorageKey(key))
  }

  async clearAll() {
    await keyValueStore.multiRemove(await this.getDataKeys())
  }

  private async getDataKeys() {
    return (await keyValueStore.getAllKeys()).filter(key => this.isDataKey(key))
  }
}
