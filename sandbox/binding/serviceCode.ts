import { hang } from '../pictures/gallery'
import { drawQrCode } from '../pictures/qrCode'
import { Sketch } from '../pictures/sketch'

/** The app knows this address from its settings. */
hang('qr', 'service', () => new Sketch().finish(480, 480, drawQrCode('https://jihe.example/wechat/service', 0, 0, 480)))
