import {files} from '#/platform/files'

/** Lies beside the data folder, so a full reset leaves it in place. */
const FOLDER = `${files.documentsFolder}persistStore/`

const addressOf = (item: string) => FOLDER + item.replace(/[^A-Za-z0-9._-]/g, '-')

/** A write first fills this file, then moves it into place. */
const draftOf = (item: string) => `${addressOf(item)}.new`

/** The stored text, or nothing when there is none. */
export async function readStateFile(item: string) {
  const [address, draft] = [addressOf(item), draftOf(item)]
  if ((await files.getInfo(address)).exists) return files.readText(address)
  // Where moving isn't one step, the application may have ended when only the finished draft was there. An empty one is none.
  if ((await files.getInfo(draft)).size) return files.readText(draft)
}

export const getWriteTime = async (item: string) => (await files.getInfo(addressOf(item))).modificationTime

export async function writeStateFile(item: string, parts: string[]) {
  const draft = draftOf(item)
  if (!(await files.getInfo(FOLDER)).exists) await files.makeFolder(FOLDER)
  await files.writeParts(draft, parts)
  await files.move(draft, addressOf(item))
}

/** Keeps what can't be used under a name of its own, where later writes don't reach it. */
export async function setAside(item: string, text: string) {
  await files.makeFolder(FOLDER)
  await files.writeText(`${addressOf(item)}.unreadable-${Date.now()}`, text)
}

/** The same for a file that can't even be read. */
export async function moveAside(item: string) {
  await files.move(addressOf(item), `${addressOf(item)}.unreadable-${Date.now()}`)
}
