// Searches while the user types. Without this script, the form submits the search.
const form = document.getElementById('search')
const results = document.getElementById('results')
let timer
let asked = 0

async function find() {
  const number = ++asked
  const address = `?q=${encodeURIComponent(form.q.value)}`
  const text = await fetch(address).then(
    reply => reply.text(),
    () => '<div id="results"><p>There is no connection. Try again in a moment.</p></div>',
  )
  if (number !== asked) return
  history.replaceState(history.state, '', address)
  results.innerHTML = new DOMParser().parseFromString(text, 'text/html').getElementById('results').innerHTML
}

form.q.oninput = () => {
  clearTimeout(timer)
  timer = setTimeout(find, 150)
}
form.onsubmit = event => {
  event.preventDefault()
  form.q.blur()
  find()
}

// The user may have typed before this script was loaded.
if (form.q.value !== form.q.defaultValue) find()
