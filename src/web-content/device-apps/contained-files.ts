import {readDir} from '#/core/file-system/directories'

/** Paths of all files in a folder and its subfolders, relative to the folder. */
async function listFiles(folder: string, subfolder = ''): Promise<string[]> {
  const entries = await readDir(folder + subfolder)
  const fileLists = entries.map(entry =>
    entry.isDirectory() ? listFiles(folder, `${subfolder}${entry.name}/`) : [subfolder + entry.name],
  )
  return (await Promise.all(fileLists)).flat()
}

/** Whether all paths are files in the folder. The folder must end in "/". */
export async function lazyEvaluateContainedFiles(files: string[], folder: string) {
  const existingFiles = new Set(await listFiles(folder))
  return files.every(file => existingFiles.has(file))
}
