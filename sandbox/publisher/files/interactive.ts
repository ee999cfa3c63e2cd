/*
 * Packs a self-contained HTML page as the `index.html` of a ZIP. The page draws a wave as an SVG
 * path and, on a click, plays a tone while the wave is taller. The manifest compares story keys
 * with the key exported here to decide which article gets the `external/zip` item.
 */
import {zipSync} from 'fflate'

/** Key of the only story with an interactive graphic. */
export const interactiveStory = 'whale-clock'

/**
 * The 121 points run from x = 0 to 600, the width of the view box, around its middle at 65.
 * Strength 50 keeps y between 15 and 115, inside the height of 130. Sound and picture share one
 * length: the volume reaches zero and the tone stops after 4 seconds, and the timer then calls
 * `draw(8)`. Change these times together.
 */
const page = `<!doctype html>
<html lang="en-GB"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>The note</title>
<style>body{margin:0;background:#152440;color:#f3cf7a;font:700 15px system-ui;display:grid;height:100vh;place-items:center}svg{width:100%;height:130px}button{font:inherit;color:inherit;background:none;border:1px solid;border-radius:22px;min-height:44px;padding:0 20px}</style>
<svg viewBox="0 0 600 130" preserveAspectRatio="none"><path fill="none" stroke="#f3cf7a" stroke-width="3"/></svg>
<button>Play the note of 4.17</button>
<script>
  const line = document.querySelector('path')
  const draw = strength => line.setAttribute('d', 'M' + Array.from({length: 121}, (_, x) => x * 5 + ' ' + (65 + Math.sin(x / 4) * strength * Math.sin(x / 38))).join('L'))
  draw(8)
  document.querySelector('button').onclick = () => {
    const audio = new AudioContext()
    const voice = audio.createOscillator()
    const volume = audio.createGain()
    voice.frequency.value = 82
    volume.gain.setValueAtTime(0, audio.currentTime)
    volume.gain.linearRampToValueAtTime(0.5, audio.currentTime + 1)
    volume.gain.linearRampToValueAtTime(0, audio.currentTime + 4)
    voice.connect(volume).connect(audio.destination)
    voice.start()
    voice.stop(audio.currentTime + 4)
    draw(50)
    setTimeout(draw, 4000, 8)
  }
</script></html>
`

export const interactive = () => Buffer.from(zipSync({'index.html': Buffer.from(page)}, {mtime: '2020-01-01T00:00:00'}))
