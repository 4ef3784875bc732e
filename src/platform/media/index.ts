export { chooseImage, type ImageChoice } from './chooseImage'
export { saveFile, saveImageToAlbum } from './files'
export { compressImage, getImageInfo, type Compression, type ImageInfo } from './pictures'
export { previewImage } from './previewImage'
