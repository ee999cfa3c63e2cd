import type {AManifest} from '#/catalogue/manifest/manifest'

/** The image views of phones do their decoding themselves. */
export const preparePreviewOf = (_manifest: AManifest, _pageIndex: number): void => undefined
