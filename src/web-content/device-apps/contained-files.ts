import {readDir} from '#/core/file-system/directories'

/** Paths of all files below a folder, relative to it. */
async function listFiles(folder: string, place = ''): Promise<string[]> {
  const entries = await readDir(folder + place)
  const lists = entries.map(entry => (entry.isDirectory() ? listFiles(folder, `${place}${entry.name}/`) : [place + entry.name]))
  return (await Promise.all(lists)).flat()
}

/** Whether each path is a file below the folder, which ends in "/". */
export async function lazyEvaluateContainedFiles(files: string[], folder: string) {
  const found = new Set(await listFiles(folder))
  return files.every(file => found.has(file))
}
