// The reader engine: what every page of an edition can do. Pages load it from the folder above their own.

var LINE_HEIGHT = 20

function setFontSizeRatio(ratio) {
  document.documentElement.style.setProperty('--ratio', ratio)
  document.documentElement.style.setProperty('--line', LINE_HEIGHT + 'px')
}

;(function () {
  // Elements name their message in data-message; all other data fields travel with it, each with a capital first letter.
  document.addEventListener('click', function (event) {
    var element = event.target.closest('[data-message]')
    if (!element) return
    event.preventDefault()
    var data = {}
    Object.keys(element.dataset).forEach(function (name) {
      if (name !== 'message') data[name[0].toUpperCase() + name.slice(1)] = element.dataset[name]
    })
    if ('OpenInExternalBrowser' in data) data.OpenInExternalBrowser = data.OpenInExternalBrowser === 'true'
    window.postMessage(JSON.stringify({messageName: element.dataset.message, data: data}))
  })
})()
