const style = document.createElement('style')

// A dark ring around a light one: whoever goes by keyboard sees it on every background.
style.textContent = ':where(:focus-visible) {outline: 2px solid #222222; outline-offset: 2px; box-shadow: 0 0 0 2px #ffffff}'

document.head.append(style)
