import type {Transfer, TransferOptions} from './files.types'

/** Where the bytes go: kept aside until `commit`, which puts them in the target's place. */
export type TransferTarget = {
  write: (bytes: Uint8Array<ArrayBuffer>) => Promise<void>
  commit: () => Promise<void>
  discard: () => Promise<void>
}

const totalOf = ({headers}: Response) => (headers.has('content-encoding') ? -1 : Number(headers.get('content-length') ?? -1))

const receive = async (response: Response, target: TransferTarget, {onProgress}: TransferOptions) => {
  const total = totalOf(response)
  let written = 0
  const reader = response.body?.getReader()
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    await target.write(part.value as Uint8Array<ArrayBuffer>)
    written += part.value.length
    onProgress?.(written, total)
  }
}

export const createFetchTransfer = (
  url: string,
  openTarget: () => Promise<TransferTarget>,
  options: TransferOptions = {},
): Transfer => {
  const abort = new AbortController()
  const {signal} = abort

  const start = async () => {
    let target: TransferTarget | undefined
    try {
      const response = await fetch(url, {headers: options.headers, signal})
      const reply = {status: response.status, headers: Object.fromEntries(response.headers)}
      if (!response.ok) {
        await response.body?.cancel()
        return reply
      }
      target = await openTarget()
      await receive(response, target, options)
      signal.throwIfAborted()
      await target.commit()
      return reply
    } catch (error) {
      await target?.discard().catch(() => undefined)
      if (signal.aborted) return undefined
      throw error
    }
  }
  return {start, cancel: async () => abort.abort()}
}
