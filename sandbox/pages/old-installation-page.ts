import {developerPageStyle} from './developer-page-style'

/** Page that replaces all data of this browser with that of an old installation, and then shows a link to the current app. */
export const oldInstallationPage = (version: number) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>The Quillet: old installation</title>
${developerPageStyle}
<header><h1>Old installation</h1><p>Replaces the app’s data in this browser with the data of an old release, including one downloaded edition. <a href="../">Back to the demo publisher</a></p></header>
<main><p>Installing …</p></main>
<script type="module">
const installation = await (await fetch('/sandbox/old-installation/${version}.json')).json()

const root = await navigator.storage.getDirectory()
for await (const name of root.keys()) await root.removeEntry(name, {recursive: true})
for (const [path, content] of Object.entries(installation.files)) {
  const names = path.split('/')
  let folder = root
  for (const name of names.slice(0, -1)) folder = await folder.getDirectoryHandle(name, {create: true})
  const writable = await (await folder.getFileHandle(names.at(-1), {create: true})).createWritable()
  await writable.write(Uint8Array.from(atob(content), letter => letter.charCodeAt(0)))
  await writable.close()
}

const done = request => new Promise((resolve, reject) => Object.assign(request, {onsuccess: resolve, onerror: reject}))
const opening = indexedDB.open('key-value-store', 1)
opening.onupgradeneeded = () => opening.result.createObjectStore('items')
await done(opening)
const table = opening.result.transaction('items', 'readwrite').objectStore('items')
table.clear()
await Promise.all(Object.entries(installation.items).map(([key, value]) => done(table.put(value, key))))
opening.result.close()
document.querySelector('main').innerHTML = '<p><a href="/">Update the app</a></p>'
</script>
</html>
`
