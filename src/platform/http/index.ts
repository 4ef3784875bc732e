export { downloadFile, uploadFile, type FileUpload } from './files'
export { request, type HttpRequest } from './request'
export { connectSocket, type PhoneSocket, type SocketEvents } from './socket'
