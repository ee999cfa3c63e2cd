/*
 * Builds a static HTML page with a form whose radio buttons mirror the offer at
 * `/sandbox/web-app`. On load, the script fetches the offer and checks the buttons whose value
 * equals the offer's field of the same name. A change sends PUT with just that field, such as
 * `edition` with 2, and the reply is displayed in the same way. The reply therefore has to be the
 * complete offer, as a missing field would leave its group unchecked.
 */
import {webAppFaults} from '#sandbox/publisher/web-app'

import {developerPageStyle} from './developer-page-style'

/**
 * Stores the value as JSON, so that `JSON.parse` in the script returns a number or boolean again
 * and the strict comparison with the offer can succeed. The attribute has single quotes because
 * the JSON of a string contains double quotes, so a string value must not contain an apostrophe.
 */
const choice = (name: string, value: string | number | boolean, label: string) =>
  `<label><input type="radio" name="${name}" value='${JSON.stringify(value)}'> ${label}</label>`

/**
 * Every entry of `webAppFaults` needs a label under exactly the same key, including spaces, or its
 * radio button would read `undefined`.
 */
const faults = {
  none: 'None',
  signature: 'The signature of the manifest is invalid',
  digest: 'The archive has a wrong checksum',
  'missing file': 'A file is missing from the archive',
  'outside file': 'The archive contains a path outside the target folder',
  'outer folder': 'The archive contains a folder with all files, and the manifest lists none',
}

/** Page for selecting the published version of the offline puzzle, and for simulating errors in it. */
export const webAppPage = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>The Quillet: offline puzzle</title>
${developerPageStyle}
<style>main { display: block; max-width: 640px } fieldset { border: 0; padding: 12px 14px; margin: 0; border-top: 1px solid var(--line) } legend { float: left; width: 130px; color: var(--soft) } label { display: flex; align-items: baseline; gap: 4px; margin-left: 130px; padding: 3px 0 }</style>
<header><h1>Offline puzzle</h1><p>The app checks for a new version when it starts and when the user returns to it. <a href="../">Back to the demo publisher</a></p></header>
<main><section><h2>Published version <span id="note"></span></h2><form>
<fieldset><legend>Version</legend>${choice('edition', 1, 'First')}${choice('edition', 2, 'Second, with the owl')}</fieldset>
<fieldset><legend>Update</legend>${choice('forceUpdate', false, 'When the user next opens the puzzle')}${choice('forceUpdate', true, 'Immediately')}</fieldset>
<fieldset><legend>Simulated error</legend>${webAppFaults.map(fault => choice('fault', fault, faults[fault])).join('')}</fieldset>
</form></section></main>
<script type="module">
  const form = document.querySelector('form')
  const show = offer => { for (const input of form.elements) if (input.name) input.checked = JSON.parse(input.value) === offer[input.name] }
  show(await (await fetch('/sandbox/web-app')).json())
  form.onchange = async ({target}) => {
    const reply = await fetch('/sandbox/web-app', {method: 'PUT', headers: {'Content-Type': 'application/json'}, body: JSON.stringify({[target.name]: JSON.parse(target.value)})})
    show(await reply.json())
    document.getElementById('note').textContent = 'Saved.'
  }
</script>
</html>
`
