import {bypassCache} from './bypass-cache'
import {cookieOptions} from './cookies'
import type {Transfer, TransferOptions} from './files.types'
import {receivedData} from './received-data'

/** Receives the bytes of a download. They replace the target file only on `commit`. */
export type TransferTarget = {
  write: (bytes: Uint8Array<ArrayBuffer>) => Promise<void>
  commit: () => Promise<void>
  discard: () => Promise<void>
}

type Md5 = {update: (bytes: Uint8Array) => unknown; digest: () => string}

/** Returns -1 if unknown. For a compressed response, the header only contains the compressed size. */
const getTotalSize = ({headers}: Response) => {
  const isCompressed = headers.has('content-encoding')
  return isCompressed ? -1 : Number(headers.get('content-length') ?? -1)
}

/** Throws the same error as on phones. Each browser has its own message for a lost connection. */
const withConnectionError = <Result>(request: Promise<Result>) =>
  request.catch((cause: unknown) => {
    throw new Error('The network connection was lost', {cause})
  })

/** If no data is received for this time in milliseconds, the connection counts as lost. */
const STALL_TIMEOUT = 60_000

/**
 * Calls `onStall` if none of the running transfers has received data for too long. A single transfer may stall although the
 * connection works: the browser limits the number of connections, and a server may send other files first (HTTP/2).
 */
const watchForStall = (onStall: () => void) => {
  let timer: ReturnType<typeof setTimeout> | undefined
  const restartTimer = () => {
    clearTimeout(timer)
    timer = setTimeout(onStall, STALL_TIMEOUT)
  }
  const unsubscribe = receivedData.subscribe(restartTimer)
  restartTimer()
  return () => {
    unsubscribe()
    clearTimeout(timer)
  }
}

const CHUNK_SIZE = 2 ** 20
/** This many bytes are enough to detect the type of a file. */
const FIRST_BYTES_LENGTH = 1024

const joinChunks = (chunks: Uint8Array<ArrayBuffer>[]) => {
  if (chunks.length === 1) return chunks[0]!
  const joined = new Uint8Array(chunks.reduce((length, chunk) => length + chunk.length, 0))
  let position = 0
  for (const chunk of chunks) {
    joined.set(chunk, position)
    position += chunk.length
  }
  return joined
}

/** Writes the response to the target. Also returns its size, checksum and first bytes, so that the file needn't be read again. */
const receiveFile = async (response: Response, target: TransferTarget, md5: Md5 | undefined, {onProgress}: TransferOptions) => {
  const totalSize = getTotalSize(response)
  let firstBytes: Uint8Array | undefined
  let unwrittenChunks: Uint8Array<ArrayBuffer>[] = []
  let unwrittenLength = 0
  let receivedLength = 0
  const writeChunks = async () => {
    const joinedChunk = joinChunks(unwrittenChunks)
    unwrittenChunks = []
    unwrittenLength = 0
    firstBytes ??= joinedChunk.slice(0, FIRST_BYTES_LENGTH)
    md5?.update(joinedChunk)
    await target.write(joinedChunk)
  }
  const reader = response.body?.getReader()
  const readChunk = async () => reader && withConnectionError(reader.read())
  for (let result = await readChunk(); result && !result.done; result = await readChunk()) {
    unwrittenChunks.push(result.value)
    unwrittenLength += result.value.length
    receivedLength += result.value.length
    onProgress?.(receivedLength, totalSize)
    // Many small writes would be slow.
    if (unwrittenLength >= CHUNK_SIZE) await writeChunks()
  }
  if (unwrittenLength) await writeChunks()
  return {size: receivedLength, md5: md5?.digest(), firstBytes: firstBytes ?? new Uint8Array()}
}

export const createFetchTransfer = (
  url: string,
  openTarget: () => Promise<TransferTarget>,
  options: TransferOptions = {},
  createMd5?: () => Md5 | Promise<Md5>,
): Transfer => {
  const {headers, isLowPriority} = options
  const abortController = new AbortController()
  let isCancelled = false

  const start = async () => {
    if (isCancelled) return undefined
    let target: TransferTarget | undefined
    const stopWatching = watchForStall(() => abortController.abort())
    const onProgress: TransferOptions['onProgress'] = (...progress) => {
      receivedData.emit()
      options.onProgress?.(...progress)
    }
    try {
      const priority = isLowPriority ? 'low' : 'auto'
      const requestOptions = {
        headers,
        priority,
        signal: abortController.signal,
        ...cookieOptions(headers),
        ...bypassCache(headers),
      } as const
      const response = await withConnectionError(fetch(url, requestOptions))
      receivedData.emit()
      const replyDetails = {status: response.status, headers: Object.fromEntries(response.headers)}
      if (!response.ok) {
        await response.body?.cancel()
        return replyDetails
      }
      target = await openTarget()
      const received = await receiveFile(response, target, await createMd5?.(), {onProgress})
      // This error is handled below: the received bytes are discarded.
      if (isCancelled) throw new Error('Cancelled')
      await target.commit()
      return {...replyDetails, received}
    } catch (error) {
      await target?.discard().catch(() => undefined)
      if (isCancelled) return undefined
      throw error
    } finally {
      stopWatching()
    }
  }
  const cancel = async () => {
    isCancelled = true
    abortController.abort()
  }
  return {start, cancel}
}
