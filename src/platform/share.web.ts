import {copyText} from './clipboard'
import {files} from './files'
import {saveAsDownload} from './save-as-download'
import type {OpenShareSheet, ShareOptions} from './share.types'

const isFile = (url: string) => /^(file|data):/.test(url)

const getFileName = (url: string, type?: string) =>
  url.startsWith('data:') ? `shared.${type?.split('/')[1] ?? 'bin'}` : decodeURIComponent(url.slice(url.lastIndexOf('/') + 1))

const readContent = async (url: string) =>
  url.startsWith('data:') ? (await fetch(url)).blob() : new Blob([await files.readBytes(decodeURIComponent(url))])

const readFile = async (url: string, type?: string, name = getFileName(url, type)) => {
  const content = await readContent(url)
  return new File([content], name, {type: type ?? content.type})
}

const downloadFile = async (url: string, type?: string, name?: string) => {
  const file = await readFile(url, type, name)
  saveAsDownload(file, file.name)
}

const toShareData = async ({title, message, urls = [], fileNames = [], type}: ShareOptions) => {
  const data: ShareData = {title, text: message, url: urls.find(url => !isFile(url))}
  const fileUrls = urls.filter(isFile)
  if (fileUrls.length) data.files = await Promise.all(fileUrls.map((url, index) => readFile(url, type, fileNames[index])))
  return data
}

/**
 * Used in browsers that can't share: downloads the files, and copies the text and the links. `urls` contains both files and links,
 * but `fileNames` only has names for the files.
 */
const downloadAndCopy = async ({message, urls = [], fileNames = [], type}: ShareOptions) => {
  await Promise.all(urls.filter(isFile).map((url, index) => downloadFile(url, type, fileNames[index])))
  const missingLinks = urls.filter(url => !isFile(url) && !message?.includes(url))
  const text = [message, ...missingLinks].filter(Boolean).join('\n')
  if (text) await copyText(text)
  return {success: true, dismissed: false, message: 'COPIED'}
}

export const openShareSheet: OpenShareSheet = async options => {
  if (!navigator.canShare) return downloadAndCopy(options)
  const data = await toShareData(options)
  if (!navigator.canShare(data)) return downloadAndCopy(options)
  try {
    await navigator.share(data)
    return {success: true, dismissed: false, message: ''}
  } catch (error) {
    const isDismissed = error instanceof DOMException && error.name === 'AbortError'
    if (isDismissed) return {success: false, dismissed: true, message: ''}
    throw error
  }
}
