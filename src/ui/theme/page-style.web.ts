const style = document.createElement('style')

// A dark ring around a light one: whoever goes by keyboard sees it on every background. Nobody else needs it.
style.textContent = `
:where([data-keyboard] :focus-visible) {outline: 2px solid #222222; outline-offset: 2px; box-shadow: 0 0 0 2px #ffffff}
:where(:root:not([data-keyboard]) :focus-visible) {outline: none}`

document.head.append(style)
addEventListener('keydown', () => document.documentElement.toggleAttribute('data-keyboard', true), {capture: true, once: true})
