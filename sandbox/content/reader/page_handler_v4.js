// The reader engine: what every page of an edition can do. Pages load it from the folder above their own.

var LINE_HEIGHT = 20

// The lines at the top of the window stay there when the text gets another size or the device is turned.
var place

function notePlace() {
  var element = scrollY > 0 && document.elementFromPoint(innerWidth / 2, 1)
  var box = element && element.getBoundingClientRect()
  place = box && {element: element, part: -box.top / box.height}
}

function returnToPlace() {
  var box = place && place.element.getBoundingClientRect()
  if (box) scrollBy(0, box.top + place.part * box.height)
}

addEventListener('scroll', notePlace, {passive: true})
addEventListener('resize', returnToPlace)

/** Called with the reader's text size: 1 is the usual one, 0.5 to 2 are offered. */
function setFontSizeRatio(ratio) {
  var root = document.documentElement
  root.style.setProperty('--ratio', ratio)
  root.classList.toggle('LargeType', ratio * 390 > innerWidth * 1.3)
  returnToPlace()
}

// The application tells the size before the page has any text, so that none is seen in another one.
if (window.OrbelAppSDK && OrbelAppSDK.context.settings.fontScale) setFontSizeRatio(OrbelAppSDK.context.settings.fontScale)

// Pages look like the application around them. The Quillet's is light in every mode.
var APPLICATION_WITH_DARK_COLOURS = /\bshowcase$/

var darkScheme = matchMedia('(prefers-color-scheme: dark)')

function chooseColours() {
  var root = document.documentElement
  var system = window.OrbelAppSDK && OrbelAppSDK.context.system
  var hasDarkColours = !!system && APPLICATION_WITH_DARK_COLOURS.test(system.bundleId)
  var isDark = root.dataset.theme ? root.dataset.theme === 'dark' : darkScheme.matches
  root.classList.toggle('Dark', hasDarkColours && isDark)
}

chooseColours()
darkScheme.addListener(chooseColours)
addEventListener('orbelappsdk_status', chooseColours)
new MutationObserver(chooseColours).observe(document.documentElement, {attributeFilter: ['data-theme']})

;(function () {
  function post(name, data) {
    window.postMessage(JSON.stringify({messageName: name, data: data}))
  }

  /** All pictures of a gallery, beginning with the one that was tapped. */
  function openGallery(tapped) {
    var buttons = Array.prototype.slice.call(tapped.parentNode.children)
    var images = buttons.map(function (button) {
      return {path: button.dataset.picture, caption: button.dataset.caption}
    })
    OrbelAppSDK.imageViewer.openImageViewer(images, buttons.indexOf(tapped))
  }

  // Elements name their message in data-message; all other data fields travel with it, each with a capital first letter.
  function sendMessage(element) {
    var data = {}
    Object.keys(element.dataset).forEach(function (name) {
      if (name !== 'message') data[name[0].toUpperCase() + name.slice(1)] = element.dataset[name]
    })
    if ('OpenInExternalBrowser' in data) data.OpenInExternalBrowser = data.OpenInExternalBrowser === 'true'
    post(element.dataset.message, data)
  }

  document.addEventListener('click', function (event) {
    var element = event.target.closest('[data-message], [data-picture], [data-page-reference]')
    if (!element) return
    // Outside the application a link to a page is a link like any other.
    if (element.dataset.pageReference && !window.OrbelAppSDK) return
    event.preventDefault()
    if (element.dataset.picture) openGallery(element)
    else if (element.dataset.pageReference) OrbelAppSDK.editionReading.goToPage(element.dataset.pageReference)
    else sendMessage(element)
  })
})()
