import type { Bases } from '../endpoint'

export const HuaWeiPermission = ({ client }: Bases) => ({
  permissionSwitch: client('system/location-open'),
})
