import type {WriteResult, WriteRequest} from './file-writer-worker'

interface PendingWrite {
  resolve: () => void
  reject: (error: unknown) => void
}

const pendingWrites = new Map<number, PendingWrite>()
let worker: Worker | undefined
let lastId = 0

function startWorker() {
  const newWorker = new Worker(new URL('./file-writer-worker', window.location.href))
  newWorker.addEventListener('message', ({data: {id, failure}}: MessageEvent<WriteResult>) => {
    if (failure) pendingWrites.get(id)?.reject(new DOMException(failure.message, failure.name))
    else pendingWrites.get(id)?.resolve()
    pendingWrites.delete(id)
  })
  // The worker failed to load. The next write starts a new one.
  newWorker.addEventListener('error', ({message}) => {
    worker = undefined
    for (const {reject} of pendingWrites.values()) reject(new Error(message))
    pendingWrites.clear()
  })
  return newWorker
}

/**
 * Writes directly into the file, in a worker. Safari before 26 supports no other way to write files. If the process is killed,
 * the file stays incomplete.
 */
export const writeInPlace = (request: Omit<WriteRequest, 'id'>) =>
  new Promise<void>((resolve, reject) => {
    worker ??= startWorker()
    const id = ++lastId
    pendingWrites.set(id, {resolve, reject})
    worker.postMessage({...request, id} satisfies WriteRequest)
  })
