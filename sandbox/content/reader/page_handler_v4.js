// The reader engine, which renders digital editions. All pages of an edition load this script from their parent folder.

var LINE_HEIGHT = 20

// The text position that is at the top of the window. It is restored when the text size or the device orientation changes.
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

/** The app calls this function with the text size that the user has chosen: 0.5 to 2, where 1 is the default. */
function setFontSizeRatio(ratio) {
  var root = document.documentElement
  root.style.setProperty('--ratio', ratio)
  root.classList.toggle('LargeType', ratio * 390 > innerWidth * 1.3)
  returnToPlace()
}

// The app provides the text size before the page renders, so the user never sees the text change its size.
if (window.OrbelAppSDK && OrbelAppSDK.context.settings.fontScale) setFontSizeRatio(OrbelAppSDK.context.settings.fontScale)

// The Quillet has no dark mode, so its pages are always light. Its id is "quillet" in browsers.
var APPLICATIONS_WITHOUT_DARK_COLOURS = ['invalid.quillet.reader', 'quillet']

var darkScheme = matchMedia('(prefers-color-scheme: dark)')

function chooseColours() {
  var root = document.documentElement
  var system = window.OrbelAppSDK && OrbelAppSDK.context.system
  var hasDarkColours = !!system && APPLICATIONS_WITHOUT_DARK_COLOURS.indexOf(system.bundleId) < 0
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

  /** Opens all images of a gallery in the app's image viewer, starting with the tapped image. */
  function openGallery(tapped) {
    var buttons = Array.prototype.slice.call(tapped.parentNode.children)
    var images = buttons.map(function (button) {
      return {path: button.dataset.picture, caption: button.dataset.caption}
    })
    OrbelAppSDK.imageViewer.openImageViewer(images, buttons.indexOf(tapped))
  }

  // `data-message` contains the message's name. All other data attributes are sent as its data, with capitalised names.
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
    // In a plain browser, without the app, links to pages work as normal links.
    if (element.dataset.pageReference && !window.OrbelAppSDK) return
    event.preventDefault()
    if (element.dataset.picture) openGallery(element)
    else if (element.dataset.pageReference) OrbelAppSDK.editionReading.goToPage(element.dataset.pageReference)
    else sendMessage(element)
  })
})()
