import {files} from '#/platform/files'

/** This folder is outside the data folder, so that a full reset doesn't delete it. */
const FOLDER = `${files.documentsFolder}persistStore/`

const addressOf = (item: string) => FOLDER + item.replace(/[^A-Za-z0-9._-]/g, '-')

/** Temporary file. Each write fills this file first, and then renames it to replace the state file. */
const draftOf = (item: string) => `${addressOf(item)}.new`

/** Returns undefined if nothing was stored. */
export async function readStateFile(item: string) {
  const [address, draft] = [addressOf(item), draftOf(item)]
  if ((await files.getInfo(address)).exists) return files.readText(address)
  // If the process was killed while it replaced the file, only the temporary file may exist. An empty temporary file is ignored.
  if ((await files.getInfo(draft)).size) return files.readText(draft)
}

export const getWriteTime = async (item: string) => (await files.getInfo(addressOf(item))).modificationTime

export async function writeStateFile(item: string, parts: string[]) {
  const draft = draftOf(item)
  if (!(await files.getInfo(FOLDER)).exists) await files.makeFolder(FOLDER)
  await files.writeParts(draft, parts)
  await files.move(draft, addressOf(item))
}

/** Saves unusable data under another name, where later writes don't overwrite it. */
export async function setAside(item: string, text: string) {
  await files.makeFolder(FOLDER)
  await files.writeText(`${addressOf(item)}.unreadable-${Date.now()}`, text)
}

/** Renames an unreadable state file, so that the next write doesn't overwrite it. */
export async function moveAside(item: string) {
  await files.move(addressOf(item), `${addressOf(item)}.unreadable-${Date.now()}`)
}
