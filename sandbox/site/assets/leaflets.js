// The app provides `FolviaWebInterface`. In a plain browser, the buttons work as links instead.
const fallback = {openDocumentViewer: url => location.assign(url), closeDocumentViewer: () => history.back()}

document.addEventListener('click', ({target}) => {
  const {call, page} = target.closest('[data-call]')?.dataset ?? {}
  if (!call) return
  const interfaces = window.FolviaWebInterface ?? fallback
  interfaces[call]?.(page && new URL(page, location.href).href)
})
