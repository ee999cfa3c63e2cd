import {zipSync} from 'fflate'
import {expect, test} from 'vitest'

import {files} from './files'
import {extractArchive} from './zip'

const archive = `${files.cacheFolder}a.zip`
const folder = `${files.cacheFolder}unpacked`
const text = new Uint8Array([104, 105])

/** Overwrites the uncompressed file size in a ZIP archive that contains a single file. */
const setDeclaredSize = (bytes: Uint8Array<ArrayBuffer>, size: number) => {
  const directory = new DataView(bytes.buffer)
  directory.setUint32(directory.getUint32(bytes.length - 6, true) + 24, size, true)
  return bytes
}

/** Changes one byte of the first file's content. */
const damageFile = (bytes: Uint8Array<ArrayBuffer>) => {
  bytes[bytes.indexOf(text[0]!, 30 + 'first.html'.length)]!++
  return bytes
}

const zip = (names: string[]) => zipSync(Object.fromEntries(names.map(name => [name, text])), {level: 0})

test.each([
  ['plain file names', ['index.html', 'css/', 'css/print/page.css']],
  ['Windows paths', ['index.html', 'css\\', 'css\\print\\page.css']],
  ['paths with "./" at the start', ['./', './index.html', './css/./print/page.css']],
])('unpacks an archive that contains %s', async (_names, names) => {
  await files.writeBytes(archive, zip(names))
  await extractArchive(archive, folder)
  expect((await files.list(folder)).toSorted()).toEqual(['css', 'index.html'])
  expect(await files.readText(`${folder}/css/print/page.css`)).toBe('hi')
  await files.deletePath(folder)
})

/** Creates an archive like the `zip` command does: nothing in it declares the encoding of the file name. */
const zipWithEncodedName = (name: Uint8Array) => {
  const bytes = zip(['x'.repeat(name.length)])
  const directoryStart = new DataView(bytes.buffer).getUint32(bytes.length - 6, true)
  bytes.set(name, directoryStart + 46)
  return bytes
}

test.each(['utf8', 'latin1'] as const)('keeps accents in file names that are encoded as %s', async encoding => {
  await files.writeBytes(archive, zipWithEncodedName(Buffer.from('Café.jpg', encoding)))
  await extractArchive(archive, folder)
  expect(await files.list(folder)).toEqual(['Café.jpg'])
  await files.deletePath(folder)
})

test.each([
  ['contains a path outside of its folder', zip(['first.html', 'a/../../b']), 'outside'],
  ['contains a Windows path outside of its folder', zip(['first.html', '.\\..\\b']), 'outside'],
  ['contains an absolute path', zip(['first.html', '/etc/b']), 'outside'],
  ['would fill the disk', setDeclaredSize(zip(['first.html']), 2 ** 31), 'too large'],
  ['contains a damaged file', damageFile(zip(['first.html'])), 'damaged file: first.html'],
  ['is incomplete', zip(['first.html']).slice(0, 60), 'no central directory'],
  ['has an invalid format', text, 'no central directory'],
])('does not unpack an archive that %s', async (_name, bytes, message) => {
  await files.writeBytes(archive, bytes)
  await expect(extractArchive(archive, folder)).rejects.toThrow(message)
  expect((await files.getInfo(folder)).exists).toBe(false)
})
