// Makes the back link return to the previous page at its scroll position. If the previous page belongs to another site, the link
// opens the front page.
const link = document.getElementById('back')
const site = link.pathname

if (navigator.userAgent.includes('ORBEL_HEADER=true')) link.remove()
link.onclick = event => {
  const isNewTab = history.length === 1
  if (isNewTab || !document.referrer.startsWith(location.origin + site)) return
  event.preventDefault()
  history.back()
}
