import type {AManifest} from '#/catalogue/manifest/manifest'

/** The image views of phones do their decoding themselves. */
export const preparePreviewOf = async (_manifest: AManifest, _pageIndex: number): Promise<void> => undefined
