for (const time of document.querySelectorAll('time[data-age]')) {
  const at = new Date(Date.now() - time.dataset.age * 60_000)
  time.dateTime = at.toISOString()
  time.textContent = at.toLocaleTimeString('en-GB', {hour: '2-digit', minute: '2-digit'})
}

const buttons = [...document.querySelectorAll('.chips button')]
const show = (section = '') => {
  for (const button of buttons) button.setAttribute('aria-pressed', button.dataset.section === section)
  for (const row of document.querySelectorAll('#latest li')) row.hidden = section !== '' && row.dataset.section !== section
}
for (const button of buttons) {
  button.onclick = () => {
    show(button.dataset.section)
    history.replaceState({...history.state, section: button.dataset.section}, '')
  }
}
// When the user returns from an article, the list shows the same section as before.
show(history.state?.section)
