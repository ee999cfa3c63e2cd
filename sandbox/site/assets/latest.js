for (const time of document.querySelectorAll('time[data-age]')) {
  const at = new Date(Date.now() - time.dataset.age * 60_000)
  time.dateTime = at.toISOString()
  time.textContent = at.toLocaleTimeString('en-GB', {hour: '2-digit', minute: '2-digit'})
}

const buttons = [...document.querySelectorAll('.chips button')]
for (const button of buttons) {
  button.onclick = () => {
    const {section} = button.dataset
    for (const other of buttons) other.setAttribute('aria-pressed', other === button)
    for (const row of document.querySelectorAll('#latest li')) row.hidden = section !== '' && row.dataset.section !== section
  }
}
