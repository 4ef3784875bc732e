/*
 * Names one client endpoint whose data is a bare number, so 0 is an answer too.
 */
import type { Bases } from '../endpoint'

export const HuaWeiPermission = ({ client }: Bases) => ({
  permissionSwitch: client<number>('system/location-open'),
})
