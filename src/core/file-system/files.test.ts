import {createHash} from 'node:crypto'
import {gzipSync} from 'node:zlib'

import {zipSync, strToU8} from 'fflate'
import {expect, test, vi} from 'vitest'

import {files} from '#/platform/files'

import {createDirIfNotExists, getDirectorySizeBytes, readDir} from './directories'
import {appendFile, copyFile, deletePath, moveFile, pathExists, readFile, replaceFile, writeFile} from './files'
import {getGzippedFileStringData, isFileGzipped} from './gzip'
import {hashFile, sha256File} from './hashes'
import {getDir, resolveDocumentsPath, toFileUri} from './paths'
import {unzip} from './unzip'

const folder = async (name: string) => {
  const path = resolveDocumentsPath(name)
  await deletePath(path)
  await createDirIfNotExists(path)
  return path
}

test('writes, moves, copies and deletes text files', async () => {
  const root = await folder('texts')
  await writeFile(`${root}/a.txt`, 'é')
  await expect(writeFile(`${root}/missing/a.txt`, 'x')).rejects.toThrow()
  await copyFile(`${root}/a.txt`, `${root}/new/deep/b.txt`)
  await writeFile(`${root}/c.txt`, 'old')
  await moveFile(`${root}/a.txt`, `${root}/c.txt`, true)
  expect(await readFile(`${root}/new/deep/b.txt`)).toBe('é')
  expect(await readFile(toFileUri(`${root}/c.txt`))).toBe('é')
  expect(await pathExists(`${root}/a.txt`)).toBe(false)
  await replaceFile(`${root}/c.txt`, Uint8Array.of(104, 105))
  expect(await readFile(`${root}/c.txt`)).toBe('hi')
  await deletePath(`${root}/new`)
  await deletePath(`${root}/new`)
  expect((await readDir(`${root}/`)).map(({path}) => path)).toEqual([`${root}/c.txt`])
})

test('keeps the old file if the process is killed while replacing it', async () => {
  const path = `${await folder('replaced')}/page.html`
  await writeFile(path, 'old')
  const {writeBytes} = files
  const killed = vi.spyOn(files, 'writeBytes').mockImplementation(async (uri, bytes) => {
    await writeBytes(uri, bytes.subarray(0, 2))
    throw new Error('Killed')
  })
  await expect(replaceFile(path, Uint8Array.of(110, 101, 119))).rejects.toThrow('Killed')
  killed.mockRestore()
  expect(await readFile(path)).toBe('old')
  expect((await readDir(`${getDir(path)}/`)).map(file => file.path)).toEqual([path])
})

test('appends texts in the order of the calls, even after a failed call', async () => {
  const root = await folder('appends')
  const [log, impossible] = [`${root}/log.csv`, `${root}/missing/log.csv`]
  await Promise.all([appendFile(log, 'one '), appendFile(impossible, 'lost'), appendFile(log, 'two')])
  expect(await readFile(log)).toBe('one two')
})

test('lists folders and computes their size', async () => {
  const root = await folder('sizes')
  expect(await getDirectorySizeBytes(`${root}/missing`)).toBe(0)
  await createDirIfNotExists(`${root}/inner/empty`)
  await writeFile(`${root}/one`, '12345')
  await writeFile(`${root}/inner/two`, '123')
  expect(await getDirectorySizeBytes(root)).toBe(8)
  const kinds = (await readDir(root)).map(entry => [entry.name, entry.size, entry.isFile(), entry.isDirectory()])
  expect(kinds.sort()).toEqual([
    ['inner', 0, false, true],
    ['one', 5, true, false],
  ])
})

test('computes MD5 and SHA-256 hashes', async () => {
  const root = await folder('digests')
  for (const size of [0, 65536, 65537]) {
    const bytes = new Uint8Array(size).map((_, index) => index % 251)
    await files.writeBytes(toFileUri(`${root}/file`), bytes)
    expect(await hashFile(`${root}/file`)).toBe(createHash('md5').update(bytes).digest('hex'))
    expect(await sha256File(`${root}/file`)).toBe(createHash('sha256').update(bytes).digest('hex'))
  }
  await expect(hashFile('/missing')).rejects.toThrow('Cannot hash file: /missing')
  await expect(sha256File('/missing')).rejects.toThrow('Cannot hash file: /missing')
})

test('recognizes gzip files by their file signature', async () => {
  const root = await folder('gzip')
  const write = (content: Uint8Array) => files.writeBytes(toFileUri(`${root}/file`), new Uint8Array(content))
  for (const [content, gzipped] of [
    [gzipSync('déjà vu'), true],
    [Uint8Array.of(31, 139, 7), false],
    [Uint8Array.of(31, 139), false],
    [Buffer.from('{}'), false],
  ] as const) {
    await write(content)
    expect(await isFileGzipped(`${root}/file`)).toBe(gzipped)
  }
  await write(gzipSync('déjà vu'))
  expect(await getGzippedFileStringData(`${root}/file`)).toBe('déjà vu')
})

test('never extracts files outside the target folder', async () => {
  const root = await folder('zip')
  const archive = async (entries: Record<string, Uint8Array>) =>
    files.writeBytes(toFileUri(`${root}/a.zip`), new Uint8Array(zipSync(entries)))
  await writeFile(`${root}/index.html`, 'old')
  await archive({'index.html': strToU8('new'), 'css/deep/a.css': strToU8('a{}'), 'fonts/': strToU8('')})
  await unzip(`${root}/a.zip`, root)
  expect(await readFile(`${root}/index.html`)).toBe('new')
  expect(await readFile(`${root}/css/deep/a.css`)).toBe('a{}')
  await archive({'fine.txt': strToU8('x'), '../outside.txt': strToU8('x')})
  await expect(unzip(`${root}/a.zip`, `${root}/target`)).rejects.toThrow('outside')
  expect(await pathExists(`${root}/outside.txt`)).toBe(false)
})
