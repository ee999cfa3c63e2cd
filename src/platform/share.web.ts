import {fileAddress} from './files'
import {saveAsDownload} from './save-as-download'
import type {OpenShareSheet, ShareOptions} from './share.types'

const isFile = (url: string) => /^(file|data):/.test(url)

const nameOf = (url: string, type?: string) =>
  url.startsWith('data:') ? `shared.${type?.split('/')[1] ?? 'bin'}` : url.slice(url.lastIndexOf('/') + 1)

const readFile = async (url: string, type?: string, name = nameOf(url, type)) => {
  const content = await (await fetch(fileAddress(url))).blob()
  return new File([content], name, {type: type ?? content.type})
}

const toShareData = async ({title, message, urls = [], filenames = [], type}: ShareOptions): Promise<ShareData> => ({
  title,
  text: message,
  url: urls.find(url => !isFile(url)),
  ...(urls.some(isFile) && {
    files: await Promise.all(urls.filter(isFile).map((url, index) => readFile(url, type, filenames[index]))),
  }),
})

const withoutShareSheet = async ({message, urls = [], filenames = [], type}: ShareOptions) => {
  urls.filter(isFile).forEach((url, index) => saveAsDownload(fileAddress(url), filenames[index] ?? nameOf(url, type)))
  const text = [message, ...urls.filter(url => !isFile(url) && !message?.includes(url))].filter(Boolean).join('\n')
  if (text) await navigator.clipboard.writeText(text)
  return {success: true, dismissed: false, message: 'COPIED'}
}

export const openShareSheet: OpenShareSheet = async options => {
  if (!navigator.canShare) return withoutShareSheet(options)
  const data = await toShareData(options)
  if (!navigator.canShare(data)) return withoutShareSheet(options)
  try {
    await navigator.share(data)
    return {success: true, dismissed: false, message: ''}
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return {success: false, dismissed: true, message: ''}
    throw error
  }
}
