// Plays episodes in the app's audio player. Without the app, they play in the page.
const buttons = [...document.querySelectorAll('.play')]
const site = location.pathname.slice(0, location.pathname.lastIndexOf('/'))
const date = new Date().toLocaleDateString('en-GB', {day: 'numeric', month: 'long'})
const tracks = buttons.map(({dataset: {id, title, artist}}) => ({
  id,
  title,
  artist,
  date,
  url: new URL(`${site}/sounds/${id}.wav`, location.href).href,
  artwork: new URL(`${site}/pictures/${id}-large.jpg`, location.href).href,
}))

const own = new Audio()
const application = () => window.OrbelAppSDK?.audioPlayer
let playing

const mark = id => {
  playing = id
  for (const button of buttons) button.setAttribute('aria-pressed', button.dataset.id === id)
}

const pause = () => {
  application()?.pause()
  own.pause()
  mark()
}

const play = place => {
  const {id, url} = tracks[place]
  mark(id)
  if (application()) {
    const {activeTrack} = window.OrbelAppSDK.context.audioPlayer
    return activeTrack?.id === id ? application().play() : application().setQueue(tracks, place)
  }
  own.src = url
  own.play().catch(() => mark())
}

buttons.forEach((button, place) => (button.onclick = () => (button.dataset.id === playing ? pause() : play(place))))
own.onended = () => mark()

for (const button of document.querySelectorAll('.next')) {
  button.onclick = () => {
    application()?.playNext(tracks.find(({id}) => id === button.dataset.id))
    button.textContent = 'Comes next'
    setTimeout(() => (button.textContent = 'Play next'), 2000)
  }
}

const shows = [...document.querySelectorAll('.shows button')]
for (const show of shows) {
  show.onclick = () => {
    const isChosen = show.getAttribute('aria-pressed') === 'true'
    for (const other of shows) other.setAttribute('aria-pressed', other === show && !isChosen)
    for (const row of document.querySelectorAll('.episodes li')) row.hidden = !isChosen && row.dataset.show !== show.dataset.show
  }
}

const followPlayer = () => {
  const follow = ({state, activeTrack}) => mark(/playing|loading/.test(state) ? activeTrack?.id : undefined)
  follow(window.OrbelAppSDK.context.audioPlayer)
  window.OrbelAppSDK.addListener('audioPlayer', follow)
  document.documentElement.classList.add('in-application')
}
// On some phones, the app adds its SDK only after this script has run.
if (window.OrbelAppSDK) followPlayer()
else addEventListener('orbelappsdk_status', followPlayer, {once: true})
