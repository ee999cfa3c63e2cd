import {developerPageStyle} from './developer-page-style'

/**
 * Developer page that sends push messages to the app in other windows of this browser. It also simulates the device's
 * notification list: clicking "Tap" on a notification opens the app, even if no window has it open.
 */
export const pushPage = (linkPrefix: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>The Quillet: push and in-app messages</title>
${developerPageStyle}
<style>
  main { grid-template-columns: repeat(2, minmax(0, 1fr)); align-items: start }
  @media (max-width: 900px) { main { grid-template-columns: minmax(0, 1fr) } }
  h2 label { margin-right: auto }
  article { display: grid; grid-template-columns: 1fr auto; gap: 2px 12px; align-items: center; padding: 10px 14px; border-bottom: 1px solid var(--line) }
  article:last-child { border: 0 }
  article p { grid-column: 1; margin: 0; color: var(--soft); overflow-wrap: anywhere }
  article button { grid-area: 1 / 2 / span 2 }
</style>
<header><h1>Push and in-app messages</h1><p>Push messages are sent to the app in another window of this browser. <a href="../">Back to the demo publisher</a></p></header>
<main>
  <div>
    <section>
      <h2><label for="message">Push message</label> <button id="send">Send</button></h2>
      <select id="kinds" aria-label="Predefined messages"></select>
      <select id="topic" aria-label="Recipients"><option value="">All devices</option></select>
      <textarea id="message" rows="13" spellcheck="false"></textarea>
      <p class="note" id="sent" role="status">Messages with a title or a body are displayed as notifications. All others are silent.</p>
    </section>
    <section><h2>Notifications <span>on the user's device</span></h2><div id="shade"><div class="empty">Nothing yet</div></div></section>
  </div>
  <div>
    <section>
      <h2><label for="in-app">In-app messages</label> <button id="publish">Publish</button><button id="withdraw">Withdraw all</button></h2>
      <textarea id="in-app" rows="17" spellcheck="false"></textarea>
      <p class="note" id="published" role="status"></p>
    </section>
    <section><h2>Registered devices <span id="count"></span></h2><div id="devices"></div></section>
  </div>
</main>
<script type="module">
  const byId = id => document.getElementById(id)
  const make = (tag, className, text) => Object.assign(document.createElement(tag), {className, textContent: text ?? ''})
  const shown = value => JSON.stringify(value, null, 2)
  const site = location.origin + '/site'

  const story = '${linkPrefix}nav/latest?deepLinkPayload=' + encodeURIComponent(site + '/read/slow-river')
  const visible = (title, body, data) => ({notification: {title, body}, data})
  const kinds = {
    'A story': visible('The river that takes its time', 'Why the lock keepers no longer hurry.', {type: 'DEEPLINK', payload: story, rec_id: 'river-1'}),
    "Today's edition": visible('Your newspaper is here', 'Open this morning’s edition.', {type: 'DEEPLINK', payload: '${linkPrefix}openPublication'}),
    'A module: puzzles': visible('Today’s puzzles', 'The crossword is a hard one.', {type: 'DEEPLINK', module: 'PUZZLES'}),
    'A module: the newspaper': visible('New in the kiosk', 'The weekend supplement has arrived.', {type: 'DEEPLINK', module: 'HOME'}),
    'Without a link': visible('Good morning', 'Nothing to see, just a greeting.', {}),
    'Silent: a new edition to download': {data: {}},
    'Silent: new remote configuration': {data: {type: 'REMOTE_CONFIG_FORCE_UPDATE'}},
  }
  const topics = ['topStories', 'personalised', 'remoteconfig']
  const inAppMessages = [
    {Id: 'welcome', Title: 'Read the paper before breakfast', Body: 'Switch on automatic downloads, and today’s edition waits for you.', ImageUrl: site + '/pictures/bench-map-medium.jpg', CtaButtonLabel: 'To the settings', CtaUrl: '${linkPrefix}nav/Settings/AutomaticDownloadSettings'},
    {Id: 'thanks', Title: 'Thank you for reading', Body: 'Tell us what you miss: the feedback form is in the settings.'},
  ]

  byId('kinds').append(...Object.keys(kinds).map(name => make('option', '', name)))
  byId('topic').append(...topics.map(name => Object.assign(make('option', '', 'Devices subscribed to ' + name), {value: name})))
  byId('kinds').onchange = () => { byId('message').value = shown(kinds[byId('kinds').value]) }
  byId('kinds').onchange()
  byId('in-app').value = shown(inAppMessages)

  const desk = new BroadcastChannel('push-desk')
  /** Resolves to true if the app is open in this browser and has received the message. */
  const deliver = delivery => new Promise(resolve => {
    const settle = taken => { desk.removeEventListener('message', listen); clearTimeout(timer); resolve(taken) }
    const listen = ({data}) => { if (data.took === delivery.message.messageId && data.act === delivery.act) settle(true) }
    const timer = setTimeout(settle, 500, false)
    desk.addEventListener('message', listen)
    desk.postMessage(delivery)
  })

  async function tap(message, card) {
    card.remove()
    if (await deliver({act: 'tap', message})) return
    localStorage.setItem('push-launch', JSON.stringify(message))
    open('/')
  }
  function showInShade(message) {
    const {title, body} = message.notification ?? {}
    if (!title && !body) return
    const card = make('article')
    const button = make('button', '', 'Tap')
    button.onclick = () => tap(message, card)
    card.append(make('strong', '', title), make('p', '', body), button)
    byId('shade').querySelector('.empty')?.remove()
    byId('shade').prepend(card)
  }
  byId('send').onclick = async () => {
    byId('sent').textContent = 'Sending …'
    try {
      const message = {messageId: crypto.randomUUID?.() ?? String(Math.random()), ...JSON.parse(byId('message').value)}
      showInShade(message)
      const taken = await deliver({act: 'arrive', message, topic: byId('topic').value || undefined})
      byId('sent').textContent = taken ? 'The app has received the message.' : 'No open app in this browser has received the message.'
    } catch (error) { byId('sent').textContent = String(error) }
  }

  async function publish(text) {
    const reply = await fetch('in-app', {method: 'PUT', headers: {'Content-Type': 'application/json'}, body: text})
    const answer = await reply.json()
    byId('published').textContent = reply.ok ? state(answer) : JSON.stringify(answer)
  }
  const state = messages => messages.length ? messages.length + ' published. The app shows them one after the other.' : 'None published.'
  byId('publish').onclick = () => publish(byId('in-app').value)
  byId('withdraw').onclick = () => publish('[]')
  fetch('in-app').then(reply => reply.json()).then(messages => { byId('published').textContent = state(messages) })

  function row(device) {
    const item = make('article')
    const allowed = [device.AllowTextNotifications && 'notifications', device.AllowNewsStandNotifications && 'automatic downloads'].filter(Boolean)
    item.append(make('strong', '', device.DeviceReference), make('p', '', allowed.length ? 'Allows ' + allowed.join(' and ') : 'Allows nothing'))
    for (const {ProviderType, PushToken, Optins} of device.Providers) {
      item.append(make('p', '', ProviderType + ' ' + PushToken + (Optins.length ? ': ' + Optins.join(', ') : ': no topics')))
    }
    return item
  }
  async function refresh() {
    try {
      const devices = await (await fetch('devices')).json()
      byId('count').textContent = devices.length || ''
      byId('devices').replaceChildren(...(devices.length ? devices.reverse().map(row) : [make('div', 'empty', 'Nothing yet')]))
    } catch {}
    setTimeout(refresh, 1000)
  }
  refresh()
</script>
</html>
`
