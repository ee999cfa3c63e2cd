// Keeps articles for later in the application's storage, which all pages of the newspaper share.
const KEY = 'saved-articles'
const storage = window.OrbelAppSDK?.storage
const site = location.pathname.split('/', 2).join('/')

const read = () =>
  storage.get(KEY).then(
    ({value}) => value,
    () => ({}),
  )

const button = document.getElementById('save')
if (storage && button) {
  const {key} = button.dataset
  const show = saved => {
    button.setAttribute('aria-pressed', key in saved)
    button.textContent = key in saved ? 'Saved' : 'Save for later'
    button.hidden = false
  }
  button.onclick = async () => {
    const {[key]: known, ...others} = await read()
    const saved = known ? others : {[key]: document.querySelector('h1').textContent, ...others}
    await storage.set(KEY, saved)
    show(saved)
  }
  show(await read())
}

const list = document.getElementById('saved')
if (storage && list) {
  for (const [key, headline] of Object.entries(await read())) {
    const link = Object.assign(document.createElement('a'), {href: `${site}/read/${key}`, textContent: headline})
    const item = document.createElement('li')
    item.append(link)
    list.append(item)
  }
  document.getElementById('saved-none').hidden = list.children.length > 0
}
