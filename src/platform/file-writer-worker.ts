/**
 * Request to write a file. Wait for the result before you send another request for the same file, because a file can't be opened
 * twice at the same time.
 */
export interface WriteRequest {
  id: number
  /** The names of the folders from the root, followed by the file name. Safari can't transfer file handles to a worker. */
  names: string[]
  content: string | Blob | Uint8Array<ArrayBuffer>
  /** Appends to the existing content. */
  isAddition: boolean
}

export interface WriteResult {
  id: number
  /** Undefined if everything was written. */
  failure?: {name: string; message: string}
}

/** Before Safari 16.4, all methods except `write` are asynchronous. */
interface OpenedFile {
  truncate: (size: number) => void | Promise<void>
  getSize: () => number | Promise<number>
  write: (bytes: Uint8Array, options: {at: number}) => number
  close: () => void | Promise<void>
}

type FileHandle = FileSystemFileHandle & {createSyncAccessHandle: () => Promise<OpenedFile>}

const openForWriting = async (pathSegments: string[]) => {
  let folder = await navigator.storage.getDirectory()
  for (const name of pathSegments.slice(0, -1)) folder = await folder.getDirectoryHandle(name)
  const fileHandle = await folder.getFileHandle(pathSegments.at(-1)!, {create: true})
  return (fileHandle as FileHandle).createSyncAccessHandle()
}

async function writeFile({names: pathSegments, content, isAddition}: WriteRequest) {
  const bytes = new Uint8Array(await new Response(content).arrayBuffer())
  const openedFile = await openForWriting(pathSegments)
  try {
    if (!isAddition) await openedFile.truncate(0)
    const position = isAddition ? await openedFile.getSize() : 0
    const writtenLength = openedFile.write(bytes, {at: position})
    // In private windows, Chromium returns a huge number if the storage is full.
    if (writtenLength !== bytes.length) {
      // Frees the space again. On a full device, Chromium couldn't update its own list of files, and would then refuse all access.
      await openedFile.truncate(position)
      throw new DOMException('Only a part of the file could be written', 'QuotaExceededError')
    }
  } finally {
    await openedFile.close()
  }
}

self.addEventListener('message', ({data}: MessageEvent<WriteRequest>) => {
  const reply = (failure?: WriteResult['failure']) => self.postMessage({id: data.id, failure} satisfies WriteResult)
  writeFile(data).then(
    () => reply(),
    ({name, message}: Error) => reply({name, message}),
  )
})
