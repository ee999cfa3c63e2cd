// Shows at the foot of every page what the application told it, and keeps to the reader's text size.
const line = document.getElementById('reader')
const isDark = () =>
  (document.documentElement.dataset.theme ?? (matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light')) === 'dark'

function show() {
  const {system, settings, user} = window.OrbelAppSDK?.context ?? {}
  if (!system) return
  const scale = settings.fontScale ?? 1
  document.documentElement.style.fontSize = `${scale * 100}%`
  document.documentElement.classList.toggle('LargeType', scale * 390 > innerWidth * 1.3)
  line.textContent = [
    `In the application ${system.appVersion}`,
    `${system.systemName} ${system.isTablet ? 'tablet' : 'phone'}`,
    isDark() ? 'dark' : 'light',
    `text at ${Math.round(scale * 100)}%`,
    user.loggedIn ? 'signed in' : 'reading as a guest',
  ].join(' · ')
  line.hidden = false
}

addEventListener('orbelappsdk_status', show)
addEventListener('orbelappsdk_context', show)
matchMedia('(prefers-color-scheme: dark)').addEventListener('change', show)
new MutationObserver(show).observe(document.documentElement, {attributeFilter: ['data-theme']})
show()

// The newspaper's own function for messages of the application.
window.zkm = {app: {received: [], receiveMessage: text => window.zkm.app.received.push(JSON.parse(text).type)}}
