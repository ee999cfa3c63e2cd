// Returns to the previous page and its scroll position. If the user came from elsewhere, the link leads to the front page.
const link = document.getElementById('back')
const site = link.pathname

if (navigator.userAgent.includes('ORBEL_HEADER=true')) link.remove()
link.onclick = event => {
  if (!document.referrer.startsWith(location.origin + site)) return
  event.preventDefault()
  history.back()
}
