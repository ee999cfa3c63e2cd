import {PageViewGallery} from './gallery/PageViewGallery'
export const Root = () => <PageViewGallery />
