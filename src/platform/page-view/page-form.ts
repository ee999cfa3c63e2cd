/** Copies a form that a page is sending with POST, so that the response can load in another iframe. */
export function copyForm(content: FormData, action: string, page: Document) {
  const form = page.createElement('form')
  const hasFiles = Array.from(content.values()).some(value => typeof value !== 'string')
  Object.assign(form, {action, method: 'post', enctype: hasFiles ? 'multipart/form-data' : ''})
  form.addEventListener('formdata', ({formData}) => content.forEach((value, name) => formData.append(name, value)))
  return form
}

/** Sends a form. The response loads in `frame`. */
export function sendForm(form: HTMLFormElement, {contentWindow}: HTMLIFrameElement) {
  contentWindow!.name = form.target = 'response'
  form.ownerDocument.documentElement.append(form)
  // Many pages replace the `submit` function of their forms.
  HTMLFormElement.prototype.submit.call(form)
  form.remove()
  contentWindow!.name = ''
}
