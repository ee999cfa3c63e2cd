/** Copies a form that a page is sending with POST, so that the response can load in another iframe. */
export function copyForm(content: FormData, {destination, sourceElement}: NavigateEvent, page: Document) {
  const form = page.createElement('form')
  Object.assign(form, {action: destination.url, method: 'post', enctype: findEncoding(content, sourceElement)})
  form.addEventListener('formdata', event => {
    // The page has already received this event for its own form, and may have added fields.
    event.stopPropagation()
    content.forEach((value, name) => event.formData.append(name, value))
  })
  return form
}

/** Returns the form's `enctype`. `sender` is the form or its submit button. Not all browsers report it. */
function findEncoding(content: FormData, sender?: Element | null) {
  const hasFiles = Array.from(content.values()).some(value => typeof value !== 'string')
  if (!sender) return hasFiles ? 'multipart/form-data' : ''
  // If the form has a field with the name "form", its `form` property is this field.
  const form = sender.matches('form') ? sender : (sender as HTMLButtonElement).form!
  return sender.getAttribute('formenctype') ?? form.getAttribute('enctype') ?? ''
}

/** An unusual name, because the response would load in an iframe of the page if it had the same name. */
const TARGET = 'response in the app'

/** Sends a form. The response loads in `frame`. */
export function sendForm(form: HTMLFormElement, {contentWindow}: HTMLIFrameElement) {
  contentWindow!.name = form.target = TARGET
  form.ownerDocument.documentElement.append(form)
  // Many pages replace the `submit` function of their forms.
  HTMLFormElement.prototype.submit.call(form)
  form.remove()
  contentWindow!.name = ''
}
