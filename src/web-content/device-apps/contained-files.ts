import {readDir} from '#/core/file-system/directories'

/** Paths of all files in a folder and its subfolders, relative to the folder. */
async function listFiles(folder: string, place = ''): Promise<string[]> {
  const entries = await readDir(folder + place)
  const lists = entries.map(entry => (entry.isDirectory() ? listFiles(folder, `${place}${entry.name}/`) : [place + entry.name]))
  return (await Promise.all(lists)).flat()
}

/** Whether all paths are files in the folder. The folder must end in "/". */
export async function lazyEvaluateContainedFiles(files: string[], folder: string) {
  const found = new Set(await listFiles(folder))
  return files.every(file => found.has(file))
}
