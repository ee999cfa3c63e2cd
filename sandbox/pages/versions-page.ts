/*
 * Builds a static HTML page whose module script does its work through `/sandbox/versions`. The
 * script loads the editions with GET when the page opens, a button in a row sends PUT with the
 * publication id and the chosen change, and the restore button sends DELETE. Each successful reply
 * has to be the full list of editions, because `show` replaces all rows with it. A failed reply
 * only puts its `error` into the note and leaves the rows as they were.
 */
import type {VersionChange} from '#sandbox/publisher/versions'

import {developerPageStyle} from './developer-page-style'

/**
 * The record type makes the compiler demand a label for each `VersionChange`. The object is also
 * serialized into the script, where the order of the keys becomes the order of the buttons and the
 * key itself is sent as `change`. An edition without an `engine` value gets no `engine` button.
 */
const changes: Record<VersionChange, string> = {
  replace: 'Replace page 2',
  add: 'Add a page',
  remove: 'Remove page 2',
  engine: 'Change the reader engine',
}

/** Page that lists all published editions, with buttons for publishing a new version. */
export const versionsPage = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>The Quillet: new versions of editions</title>
${developerPageStyle}
<style>
  main { display: block }
  article { display: flex; flex-wrap: wrap; gap: 6px; align-items: center; padding: 8px 14px; border-bottom: 1px solid var(--line) }
  article:last-child { border: 0 }
  article div { flex: 1 1 260px }
  article small { color: var(--soft); display: block }
</style>
<header><h1>New versions of editions</h1><p>The app offers a new version after it has fetched its publication lists again. Files that only the previous version used are no longer available. <a href="../">Back to the demo publisher</a></p></header>
<main><section><h2>Published editions <span id="note" role="status"></span><button id="back">Restore the original pages</button></h2><div id="editions"></div></section></main>
<script type="module">
  const changes = ${JSON.stringify(changes)}
  const make = (tag, text = '') => Object.assign(document.createElement(tag), {textContent: text})
  async function call(method, body) {
    const reply = await fetch('/sandbox/versions', {method, headers: {'Content-Type': 'application/json'}, body: body && JSON.stringify(body)})
    const answer = await reply.json()
    document.getElementById('note').textContent = reply.ok ? '' : answer.error
    if (reply.ok) show(answer)
  }
  function row({publicationId, name, format, day, version, pages, engine}) {
    const item = make('article')
    const title = make('div', name)
    title.append(make('small', [day, format, 'version ' + version, pages.length + ' pages', engine && 'engine ' + engine].filter(Boolean).join(' · ')))
    item.append(title)
    for (const [change, label] of Object.entries(changes)) {
      if (change === 'engine' && !engine) continue
      const button = make('button', label)
      button.onclick = () => call('PUT', {publicationId, change})
      item.append(button)
    }
    return item
  }
  const show = editions => document.getElementById('editions').replaceChildren(...editions.map(row))
  document.getElementById('back').onclick = () => call('DELETE')
  await call('GET')
</script>
</html>
`
