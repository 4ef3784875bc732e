export { chooseImage, type ImageChoice } from './chooseImage'
export { saveFile, saveImageToAlbum } from './files'
export { compressImage, type Compression } from './pictures'
export { previewImage } from './previewImage'
