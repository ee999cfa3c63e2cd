import type {Transfer, TransferOptions} from './files.types'

/** Where the bytes go: kept aside until `commit`, which puts them in the target's place. */
export type TransferTarget = {
  write: (bytes: Uint8Array<ArrayBuffer>) => Promise<void>
  commit: () => Promise<void>
  discard: () => Promise<void>
}

export type Md5 = {update: (bytes: Uint8Array) => unknown; digest: () => string}

const totalOf = ({headers}: Response) => (headers.has('content-encoding') ? -1 : Number(headers.get('content-length') ?? -1))

/** Says what the phones say; every browser has words of its own for a lost connection. */
const fromNetwork = <Result>(request: Promise<Result>) =>
  request.catch((cause: unknown) => {
    throw new Error('The network connection was lost', {cause})
  })

/** Storage is slow to take many small pieces. */
const PIECE = 2 ** 20

const join = (parts: Uint8Array<ArrayBuffer>[], length: number) => {
  if (parts.length === 1) return parts[0]!
  const whole = new Uint8Array(length)
  let position = 0
  for (const part of parts) {
    whole.set(part, position)
    position += part.length
  }
  return whole
}

/** Stores the bytes and describes them, so that nobody has to read them again for that. */
const receive = async (response: Response, target: TransferTarget, md5: Md5, {onProgress}: TransferOptions) => {
  const total = totalOf(response)
  let firstBytes: Uint8Array | undefined
  let waiting: Uint8Array<ArrayBuffer>[] = []
  let waitingLength = 0
  let written = 0
  const store = async () => {
    const piece = join(waiting, waitingLength)
    waiting = []
    waitingLength = 0
    firstBytes ??= piece.slice(0, 10)
    md5.update(piece)
    await target.write(piece)
  }
  const reader = response.body?.getReader()
  const read = async () => reader && fromNetwork(reader.read())
  for (let part = await read(); part && !part.done; part = await read()) {
    waiting.push(part.value as Uint8Array<ArrayBuffer>)
    waitingLength += part.value.length
    written += part.value.length
    onProgress?.(written, total)
    if (waitingLength >= PIECE) await store()
  }
  if (waitingLength) await store()
  return {md5: md5.digest(), firstBytes}
}

export const createFetchTransfer = (
  url: string,
  openTarget: () => Promise<TransferTarget>,
  startMd5: () => Md5 | Promise<Md5>,
  options: TransferOptions = {},
): Transfer => {
  const abort = new AbortController()
  const {signal} = abort

  const start = async () => {
    let target: TransferTarget | undefined
    try {
      const response = await fromNetwork(fetch(url, {headers: options.headers, signal}))
      const reply = {status: response.status, headers: Object.fromEntries(response.headers)}
      if (!response.ok) {
        await response.body?.cancel()
        return reply
      }
      target = await openTarget()
      const received = await receive(response, target, await startMd5(), options)
      signal.throwIfAborted()
      await target.commit()
      return {...reply, received}
    } catch (error) {
      await target?.discard().catch(() => undefined)
      if (signal.aborted) return undefined
      throw error
    }
  }
  return {start, cancel: async () => abort.abort()}
}
