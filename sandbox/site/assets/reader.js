// Applies the user's text size, and logs to the sandbox which context the app has provided.
let told
const isDark = () =>
  (document.documentElement.dataset.theme ?? (matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light')) === 'dark'

function show() {
  const {system, settings, user} = window.OrbelAppSDK?.context ?? {}
  if (!system) return
  const scale = settings.fontScale ?? 1
  document.documentElement.style.fontSize = `${scale * 100}%`
  document.documentElement.classList.toggle('LargeType', scale * 390 > innerWidth * 1.3)
  const message = [
    `${location.pathname} in the application ${system.appVersion}`,
    `${system.systemName} ${system.isTablet ? 'tablet' : 'phone'}`,
    isDark() ? 'dark' : 'light',
    `text at ${Math.round(scale * 100)}%`,
    user.loggedIn ? 'signed in' : 'reading as a guest',
  ].join(' · ')
  if (message === told) return
  told = message
  fetch('/sandbox/logs', {method: 'POST', headers: {'Content-Type': 'application/json'}, body: JSON.stringify({message})}).catch(
    () => {},
  )
}

addEventListener('orbelappsdk_status', show)
addEventListener('orbelappsdk_context', show)
matchMedia('(prefers-color-scheme: dark)').addEventListener('change', show)
new MutationObserver(show).observe(document.documentElement, {attributeFilter: ['data-theme']})
show()

// The app calls this function to send messages to the page.
window.zkm = {app: {received: [], receiveMessage: text => window.zkm.app.received.push(JSON.parse(text).type)}}
