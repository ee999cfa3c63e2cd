// The application puts this interface in place; in a plain browser the pages only lead on.
const fallback = {openDocumentViewer: url => location.assign(url), closeDocumentViewer: () => history.back()}

document.addEventListener('click', ({target}) => {
  const {call, page} = target.closest('[data-call]')?.dataset ?? {}
  if (!call) return
  const interfaces = window.FolviaWebInterface ?? fallback
  interfaces[call]?.(page && new URL(page, location.href).href)
})
