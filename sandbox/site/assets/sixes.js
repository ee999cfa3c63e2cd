const game = document.getElementById('sixes')
const status = document.getElementById('sixes-status')
const fields = [...game.querySelectorAll('.board button')]
const key = `sixes-${game.dataset.day}`
let chosen = fields.findIndex(field => !field.disabled)

const valueOf = field => Number(field.textContent)
const rowOf = index => Math.floor(index / 6)
const boxOf = index => (rowOf(index) >> 1) * 2 + Math.floor((index % 6) / 3)
const arePeers = (a, b) => a !== b && (rowOf(a) === rowOf(b) || a % 6 === b % 6 || boxOf(a) === boxOf(b))

function show() {
  const values = fields.map(valueOf)
  const isWrong = index => values[index] > 0 && values.some((value, other) => value === values[index] && arePeers(index, other))
  fields.forEach((field, index) => {
    field.classList.toggle('chosen', index === chosen)
    field.classList.toggle('wrong', !field.disabled && isWrong(index))
  })
  const isDone = values.every(Boolean) && !values.some((_, index) => isWrong(index))
  status.textContent = isDone ? 'Solved. The kettle is yours.' : ''
}

function choose(index) {
  chosen = index
  fields[index].focus()
  show()
}

const save = () => localStorage.setItem(key, fields.map(valueOf).join(''))

function write(value) {
  const field = fields[chosen]
  if (!field || field.disabled) return
  field.textContent = value || ''
  field.ariaLabel = `${value || 'Empty'}, row ${rowOf(chosen) + 1}, column ${(chosen % 6) + 1}`
  save()
  show()
}

const steps = {ArrowLeft: -1, ArrowRight: 1, ArrowUp: -6, ArrowDown: 6}

game.addEventListener('click', ({target}) => {
  if (target.dataset.field) choose(Number(target.dataset.field))
  if (target.dataset.value) write(Number(target.dataset.value))
})
game.addEventListener('keydown', event => {
  if (/^[1-6]$/.test(event.key)) write(Number(event.key))
  else if (event.key === 'Backspace' || event.key === 'Delete') write(0)
  else if (event.key in steps) {
    event.preventDefault()
    let next = chosen + steps[event.key]
    while (fields[next]?.disabled) next += steps[event.key]
    if (fields[next]) choose(next)
  }
})

;[...(localStorage.getItem(key) ?? '')].forEach((value, index) => {
  if (value !== '0' && !fields[index].disabled) fields[index].textContent = value
})
show()
addEventListener('pagehide', save)
