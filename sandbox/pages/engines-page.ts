import {developerPageStyle} from './developer-page-style'

/** Page with a column for each analytics engine, newest call first. Received data is inserted as text, never as HTML. */
export const enginesPage = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>The Quillet: analytics engines</title>
${developerPageStyle}
<style>
  main { grid-template-columns: repeat(auto-fit, minmax(min(340px, 100%), 1fr)); align-items: start }
  section { margin: 0 }
  .list { max-height: 62vh }
</style>
<header><h1>Analytics engines</h1><p>The calls that each analytics engine has sent to its service, newest first. <a href="../">Back to the demo publisher</a></p></header>
<main></main>
<script type="module">
  const make = (tag, className, text) => Object.assign(document.createElement(tag), {className, textContent: text ?? ''})
  const lists = {}
  function addService(service) {
    const section = make('section')
    const heading = make('h2', '', service[0].toUpperCase() + service.slice(1) + ' ')
    const count = make('span')
    const list = make('div', 'list')
    heading.append(count)
    section.append(heading, list)
    document.querySelector('main').append(section)
    lists[service] = {count, list, shown: ''}
  }
  for (const service of ['app analytics', 'experience platform', 'install attribution', 'tag manager', 'reading times']) addService(service)
  /** The event name, or the name of the SDK method if the call has none. */
  function nameOf({operation, values: [first]}) {
    if (operation === 'logEvent') return first
    if (operation === 'track') return first.track
    const xdm = first?.xdmData
    if (xdm) return xdm.web?.webPageDetails.name ?? Object.keys(xdm._zkm.eventContainer)[0]
    return operation + (typeof first === 'object' || first === undefined || operation === first ? '' : ' ' + first)
  }
  function row(call) {
    const item = make('details')
    const line = make('summary')
    line.append(make('time', '', call.at.slice(11, 19)), make('span', 'what', nameOf(call)))
    item.append(line)
    item.addEventListener('toggle', () => {
      if (item.open && !item.querySelector('pre')) item.append(make('pre', '', JSON.stringify(call.values, null, 2)))
    })
    return item
  }
  async function refresh() {
    try {
      const calls = await (await fetch('calls')).json()
      for (const {service} of calls) if (!lists[service]) addService(service)
      for (const [service, place] of Object.entries(lists)) {
        const own = calls.filter(call => call.service === service)
        const mark = own.length + ' ' + own.at(-1)?.at
        if (place.shown === mark) continue
        place.shown = mark
        place.count.textContent = own.length || ''
        place.list.replaceChildren(...(own.length ? own.slice(-100).reverse().map(row) : [make('div', 'empty', 'Nothing yet')]))
      }
    } catch {}
    setTimeout(refresh, 1000)
  }
  refresh()
</script>
</html>
`
