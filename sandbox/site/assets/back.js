// The way back leads to the page that the reader came from, and to his place in it; without one it is a link to the front page.
const link = document.getElementById('back')
const site = link.pathname

if (navigator.userAgent.includes('ORBEL_HEADER=true')) link.remove()
link.onclick = event => {
  if (!document.referrer.startsWith(location.origin + site)) return
  event.preventDefault()
  history.back()
}
