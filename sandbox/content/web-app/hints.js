// Since the second edition somebody on the street knows who is still awake.
var hint = document.createElement('button')
hint.type = 'button'
hint.textContent = 'Ask the owl'
hint.onclick = () => house.children[state.left[0]]?.classList.add('hinted')
find('again').after(hint)
