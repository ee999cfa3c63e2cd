// The application's player takes the episodes. Where there is none the page plays them itself.
const buttons = [...document.querySelectorAll('.episodes button')]
const site = location.pathname.slice(0, location.pathname.lastIndexOf('/'))
const tracks = buttons.map(({dataset: {id, title, artist}}) => ({
  id,
  title,
  artist,
  url: new URL(`${site}/sounds/${id}.wav`, location.href).href,
  artwork: new URL(`${site}/audio-artwork.png`, location.href).href,
}))

const own = new Audio()
const applications = () => window.OrbelAppSDK?.context.audioPlayer
let playing

const mark = id => {
  playing = id
  for (const button of buttons) button.setAttribute('aria-pressed', button.dataset.id === id)
}

const stop = () => {
  own.pause()
  if (applications()?.activeTrack?.id === playing) window.OrbelAppSDK.audioPlayer.pause()
  mark()
}

const play = place => {
  const {id, url} = tracks[place]
  own.pause()
  mark(id)
  window.OrbelAppSDK?.audioPlayer.setQueue(tracks, place)
  setTimeout(() => {
    if (playing !== id || applications()?.activeTrack?.id === id) return
    own.src = url
    own.play().catch(() => mark())
  }, 600)
}

buttons.forEach((button, place) => (button.onclick = () => (button.dataset.id === playing ? stop() : play(place))))
own.onended = () => mark()

const followPlayer = () =>
  window.OrbelAppSDK.addListener('audioPlayer', ({state, activeTrack}) => {
    if (activeTrack) mark(/play|buffer|load/i.test(state) ? activeTrack.id : undefined)
  })
// On some phones the application comes to the page after this script.
if (window.OrbelAppSDK) followPlayer()
else addEventListener('orbelappsdk_status', followPlayer, {once: true})
