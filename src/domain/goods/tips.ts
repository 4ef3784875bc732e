/** Everything that a goods' sheet and the lists around it call: `import * as tips from '@/domain/goods/tips'`. */
export { confirm } from '@/utils/confirm'
export { modifyNum } from './buyQuantity'
export { cartNum } from './cartCount'
export { attrClick, singleAttr } from './chooseAttr'
export { goodsSubmit, o2o_goodsSubmit, showShadowFun } from './sheetSubmit'
