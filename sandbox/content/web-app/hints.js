// Only the second version of the puzzle contains this script.
var hint = document.createElement('button')
hint.type = 'button'
hint.textContent = 'Ask the owl'
hint.onclick = () => house.children[state.left[0]]?.classList.add('hinted')
find('again').after(hint)
