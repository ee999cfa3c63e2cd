/**
 * Runs a puzzle in which a tap switches a window and its direct neighbours, until the whole house
 * is dark. The state holds the taps still needed, and the lights are derived from it. Each tap or
 * new night changes the state, then redraws and stores it. These constants must be set before the
 * state is read.
 */
var SIZE = 5
var KEY = 'lamplighter'
var house = document.querySelector('.house')
var find = id => document.getElementById(id)

/**
 * State of the game. `left` contains the house's windows that the user still has to tap. The lit windows are computed from it.
 */
var state = read() ?? startNight(1)

/**
 * With nothing stored, `JSON.parse(null)` gives null, so the first night starts.
 */
function read() {
  try {
    return JSON.parse(localStorage.getItem(KEY))
  } catch {
    return null
  }
}

/**
 * The night alone determines the seed, so a restart repeats the same puzzle. Night 1 has 3
 * windows, and from night 10 there are 12.
 */
function startNight(night) {
  var seed = night * 7919
  var left = []
  while (left.length < Math.min(2 + night, 12)) {
    seed = (seed * 1103515245 + 12345) % 2147483648
    var window = Math.floor(seed / 65536) % (SIZE * SIZE)
    if (!left.includes(window)) left.push(window)
  }
  return {night, left, touches: 0}
}

/**
 * Rows and columns are compared separately: windows 4 and 5 are on different floors and not near.
 */
function isNear(one, other) {
  var rows = Math.abs(Math.floor(one / SIZE) - Math.floor(other / SIZE))
  return rows + Math.abs((one % SIZE) - (other % SIZE)) <= 1
}
/**
 * An even number of nearby taps cancels out.
 */
var isLit = window => state.left.filter(other => isNear(window, other)).length % 2 === 1

function show() {
  var windows = [...house.children]
  windows.forEach((button, window) => {
    button.setAttribute('aria-pressed', isLit(window))
    button.classList.remove('hinted')
  })
  var isDark = !windows.some((_, window) => isLit(window))
  find('night').textContent = 'Night ' + state.night
  find('touches').textContent = state.touches + (state.touches === 1 ? ' touch' : ' touches')
  find('next').hidden = !isDark
  find('status').textContent = isDark ? 'Good night, everybody.' : ''
  localStorage.setItem(KEY, JSON.stringify(state))
}

function touch(window) {
  var {left} = state
  state.left = left.includes(window) ? left.filter(other => other !== window) : [...left, window]
  state.touches++
  show()
}

// Buttons are appended in order, so `show` can use a child's index as the window's number.
for (let window = 0; window < SIZE * SIZE; window++) {
  var button = document.createElement('button')
  button.type = 'button'
  button.ariaLabel = 'Floor ' + (SIZE - Math.floor(window / SIZE)) + ', window ' + ((window % SIZE) + 1)
  button.onclick = () => touch(window)
  house.append(button)
}
find('again').onclick = () => {
  state = startNight(state.night)
  show()
}
find('next').onclick = () => {
  state = startNight(state.night + 1)
  show()
}
find('version').textContent = 'Edition ' + document.documentElement.dataset.edition
show()
