import type {WriteResult, WriteRequest} from './file-writer-worker'

interface Waiting {
  resolve: () => void
  reject: (error: unknown) => void
}

const waiting = new Map<number, Waiting>()
let worker: Worker | undefined
let lastId = 0

function startWorker() {
  const started = new Worker(new URL('./file-writer-worker', window.location.href))
  started.addEventListener('message', ({data: {id, failure}}: MessageEvent<WriteResult>) => {
    if (failure) waiting.get(id)?.reject(new DOMException(failure.message, failure.name))
    else waiting.get(id)?.resolve()
    waiting.delete(id)
  })
  // The worker failed to load. The next write starts a new one.
  started.addEventListener('error', ({message}) => {
    worker = undefined
    for (const {reject} of waiting.values()) reject(new Error(message))
    waiting.clear()
  })
  return started
}

/**
 * Writes directly into the file, in a worker. Safari before 26 supports no other way to write files. If the process is killed,
 * the file stays incomplete.
 */
export const writeInPlace = (order: Omit<WriteRequest, 'id'>) =>
  new Promise<void>((resolve, reject) => {
    worker ??= startWorker()
    const id = ++lastId
    waiting.set(id, {resolve, reject})
    worker.postMessage({...order, id} satisfies WriteRequest)
  })
