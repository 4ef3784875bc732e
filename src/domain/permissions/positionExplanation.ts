/** Shown while the system asks for the position. */
export const positionExplanation = {
  title: '定位权限使用说明：',
  content: '使用您的位置来向您推荐周边商家及定位服务',
}
