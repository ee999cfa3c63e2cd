import type {WriteAnswer, WriteOrder} from './file-writer-worker'

interface Waiting {
  resolve: () => void
  reject: (error: unknown) => void
}

const waiting = new Map<number, Waiting>()
let worker: Worker | undefined
let lastId = 0

function startWorker() {
  const started = new Worker(new URL('./file-writer-worker', window.location.href))
  started.addEventListener('message', ({data: {id, failure}}: MessageEvent<WriteAnswer>) => {
    if (failure) waiting.get(id)?.reject(new DOMException(failure.message, failure.name))
    else waiting.get(id)?.resolve()
    waiting.delete(id)
  })
  // It couldn't be loaded; the next try starts another.
  started.addEventListener('error', ({message}) => {
    worker = undefined
    for (const {reject} of waiting.values()) reject(new Error(message))
    waiting.clear()
  })
  return started
}

/** Writes right into the file, in a worker: Safari before 26 knows no other way. What ends in between leaves half a file. */
export const writeInPlace = (order: Omit<WriteOrder, 'id'>) =>
  new Promise<void>((resolve, reject) => {
    worker ??= startWorker()
    const id = ++lastId
    waiting.set(id, {resolve, reject})
    worker.postMessage({...order, id} satisfies WriteOrder)
  })
