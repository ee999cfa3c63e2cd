import {DATA_DIR} from '#/core/constants'
import {files} from '#/platform/files'

const INDENT = '    '

/** A tree of the data folder, with one line per file or folder. */
export const getFolderStructure = () => getTree(`file://${DATA_DIR}`, '|__ ')

async function getTree(folder: string, prefix: string): Promise<string> {
  const names = await files.list(folder).catch(() => [])
  const branches = await Promise.all(names.map(name => getBranch(`${folder}/${name}`, name, prefix)))
  return branches.join('')
}

async function getBranch(path: string, name: string, prefix: string) {
  const {isDirectory} = await files.getInfo(path).catch(() => ({isDirectory: false}))
  return `${prefix}${name}\n${isDirectory ? await getTree(path, INDENT + prefix) : ''}`
}
