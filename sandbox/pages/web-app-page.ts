import {webAppFaults} from '#sandbox/publisher/web-app'

import {developerPageStyle} from './developer-page-style'

const choice = (name: string, value: string | number | boolean, label: string) =>
  `<label><input type="radio" name="${name}" value='${JSON.stringify(value)}'> ${label}</label>`

const faults = {
  none: 'Nothing',
  signature: 'The manifest is signed for something else',
  digest: 'The archive isn’t the one that was signed',
  'missing file': 'A file is missing in the archive',
  'outside file': 'The archive writes outside of its folder',
}

/** Page for selecting the published version of the offline puzzle, and for simulating errors in it. */
export const webAppPage = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>The Quillet: the puzzle on the device</title>
${developerPageStyle}
<style>main { display: block; max-width: 640px } fieldset { border: 0; padding: 12px 14px; margin: 0; border-top: 1px solid var(--line) } legend { float: left; width: 130px; color: var(--soft) } label { display: flex; align-items: baseline; gap: 4px; margin-left: 130px; padding: 3px 0 }</style>
<header><h1>The puzzle on the device</h1><p>Devices look for a new edition when the application starts and when it comes back. <a href="../">The publisher’s desk</a></p></header>
<main><section><h2>On offer <span id="note"></span></h2><form>
<fieldset><legend>Edition</legend>${choice('edition', 1, 'First')}${choice('edition', 2, 'Second, with the owl')}</fieldset>
<fieldset><legend>Readers change</legend>${choice('forceUpdate', false, 'When they next start the puzzle')}${choice('forceUpdate', true, 'At once')}</fieldset>
<fieldset><legend>Wrong with it</legend>${webAppFaults.map(fault => choice('fault', fault, faults[fault])).join('')}</fieldset>
</form></section></main>
<script type="module">
  const form = document.querySelector('form')
  const show = offer => { for (const input of form.elements) if (input.name) input.checked = JSON.parse(input.value) === offer[input.name] }
  show(await (await fetch('/sandbox/web-app')).json())
  form.onchange = async ({target}) => {
    const reply = await fetch('/sandbox/web-app', {method: 'PUT', headers: {'Content-Type': 'application/json'}, body: JSON.stringify({[target.name]: JSON.parse(target.value)})})
    show(await reply.json())
    document.getElementById('note').textContent = 'Changed.'
  }
</script>
</html>
`
