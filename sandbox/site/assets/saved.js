// Saves articles for later. Signed-in users' articles are in `localStorage`, which the app clears when they sign out. Guests'
// articles are in the app's storage.
const KEY = 'saved-articles'
const site = location.pathname.split('/', 2).join('/')
const button = document.getElementById('save')
const list = document.getElementById('saved')

const isSignedIn = () => window.OrbelAppSDK.context.user.loggedIn

const write = saved =>
  isSignedIn() ? localStorage.setItem(KEY, JSON.stringify(saved)) : window.OrbelAppSDK.storage.set(KEY, saved)

async function read() {
  const {storage} = window.OrbelAppSDK
  const ofGuest = await storage.get(KEY).then(
    ({value}) => value,
    () => undefined,
  )
  if (!isSignedIn()) return ofGuest ?? {}
  const own = JSON.parse(localStorage.getItem(KEY) ?? '{}')
  if (!ofGuest) return own
  // After signing in, the user keeps the articles that they saved as a guest.
  const saved = {...ofGuest, ...own}
  write(saved)
  await storage.remove([KEY])
  return saved
}

function showButton(saved) {
  const {key} = button.dataset
  button.setAttribute('aria-pressed', key in saved)
  button.textContent = key in saved ? 'Saved' : 'Save for later'
  // The showcase app has its own list of saved articles. These pages can't access it, so they hide their save button.
  button.hidden = /\bshowcase$/.test(window.OrbelAppSDK.context.system.bundleId)
}

const teaser = ([key, headline]) => {
  const link = Object.assign(document.createElement('a'), {href: `${site}/read/${key}`})
  const title = Object.assign(document.createElement('h3'), {textContent: headline})
  const picture = Object.assign(document.createElement('img'), {src: `${site}/pictures/${key}-medium.jpg`, alt: ''})
  link.append(title, picture)
  const item = Object.assign(document.createElement('article'), {className: 'teaser'})
  item.append(link)
  return item
}

async function show() {
  const saved = await read()
  if (button) showButton(saved)
  if (!list) return
  list.replaceChildren(...Object.entries(saved).map(teaser))
  document.getElementById('saved-none').hidden = list.children.length > 0
}

if (button) {
  button.onclick = async () => {
    const {[button.dataset.key]: known, ...others} = await read()
    await write(known ? others : {[button.dataset.key]: document.querySelector('h1').textContent, ...others})
    await show()
  }
}

const start = () => {
  show()
  window.OrbelAppSDK.addListener('user', show)
}
// On some phones, the app adds its SDK only after this script has run.
if (window.OrbelAppSDK?.context.user) start()
else addEventListener('orbelappsdk_status', start, {once: true})
