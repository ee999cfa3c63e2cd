// Pages look like the application around them: The Quillet's is light in every mode, its showcase isn't.
;(function () {
  const root = document.documentElement
  const darkScheme = matchMedia('(prefers-color-scheme: dark)')

  function chooseColours() {
    const system = window.OrbelAppSDK?.context?.system
    // The pages of the settings aren't told which application shows them; they know it, or their address says it.
    const isMeantForShowcase = 'showcase' in root.dataset || new URLSearchParams(location.search).has('showcase')
    const isInShowcase = system ? /\bshowcase$/.test(system.bundleId) : isMeantForShowcase
    const isDark = root.dataset.theme ? root.dataset.theme === 'dark' : darkScheme.matches
    root.classList.toggle('Dark', isInShowcase && isDark)
  }

  chooseColours()
  darkScheme.addEventListener('change', chooseColours)
  addEventListener('orbelappsdk_status', chooseColours)
  new MutationObserver(chooseColours).observe(root, {attributeFilter: ['data-theme']})
})()
