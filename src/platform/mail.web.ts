import {files} from './files'
import type {Mail} from './mail.types'
import {saveAsDownload} from './save-as-download'

const toPlainText = (html: string) => {
  const htmlWithLineBreaks = html.replace(/<br\s*\/?>|<\/(p|div|li|h\d)>/gi, '$&\n')
  return new DOMParser().parseFromString(htmlWithLineBreaks, 'text/html').body.textContent ?? ''
}

/** A `mailto:` link can't contain attachments, so the files are downloaded for the user to attach, and the email lists them. */
export const mail: Mail = {
  isAvailable: async () => true,
  compose: async ({recipients = [], subject = '', body = '', isHtml, attachments = []}) => {
    const fileNames: string[] = []
    for (const uri of attachments) {
      const fileName = uri.slice(uri.lastIndexOf('/') + 1)
      saveAsDownload(new Blob([await files.readBytes(uri)]), fileName)
      fileNames.push(fileName)
    }
    const attachmentList = fileNames.length ? `Attachments: ${fileNames.join(', ')}\n\n` : ''
    const text = attachmentList + (isHtml ? toPlainText(body) : body)
    const query = `subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(text)}`
    window.location.assign(`mailto:${recipients.map(encodeURIComponent).join(',')}?${query}`)
    return {status: 'sent'}
  },
}
