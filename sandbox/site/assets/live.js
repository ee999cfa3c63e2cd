// Adds entries to the live report while the user is on the page.
const list = document.getElementById('reports')
const next = JSON.parse(list.dataset.next)

const bring = () => {
  const text = next.shift()
  if (!text) return clearInterval(timer)
  const item = document.createElement('li')
  item.className = 'new'
  item.innerHTML = '<time>Just now</time>'
  item.append(text)
  list.prepend(item)
}
const timer = setInterval(bring, 20_000)
