/** What the phone guards. Several Android names may stand for one thing that people decide on. */
interface PermissionKind {
  /**
   * Identifies the kind in code, while `title` is the text for people; each entry has its own.
   */
  name: string
  title: string
  /** Completes "Allow … to". */
  purpose: string
  icon: string
  /**
   * Written without the prefix `android.permission.`, which kindOfAndroidName cuts off before it
   * compares.
   */
  androidNames: string[]
  /**
   * Left out where no such scope is listed, as for `phone`, so readers must expect undefined.
   */
  scope?: string
}

/**
 * An Android name should stand in one entry only, since the lookup stops at the first match.
 */
export const permissionKinds: PermissionKind[] = [
  {
    name: 'location',
    title: '位置信息',
    purpose: '获取此设备的位置信息',
    icon: 'location-o',
    androidNames: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION'],
    scope: 'scope.userLocation',
  },
  {
    name: 'photos',
    title: '照片和文件',
    purpose: '访问您设备上的照片和文件',
    icon: 'photo-o',
    androidNames: ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE', 'READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO'],
    scope: 'scope.writePhotosAlbum',
  },
  {
    name: 'camera',
    title: '相机',
    purpose: '拍摄照片和录制视频',
    icon: 'photograph',
    androidNames: ['CAMERA'],
    scope: 'scope.camera',
  },
  {
    name: 'microphone',
    title: '麦克风',
    purpose: '录制音频',
    icon: 'volume-o',
    androidNames: ['RECORD_AUDIO'],
    scope: 'scope.record',
  },
  {
    name: 'phone',
    title: '电话',
    purpose: '拨打电话和管理通话',
    icon: 'phone-o',
    androidNames: ['CALL_PHONE'],
  },
  {
    name: 'bluetooth',
    title: '附近的设备',
    purpose: '查找、连接附近的设备以及确定设备的相对位置',
    icon: 'cluster-o',
    androidNames: ['BLUETOOTH_SCAN', 'BLUETOOTH_CONNECT'],
    scope: 'scope.bluetooth',
  },
]

/**
 * Takes names with or without the prefix: `android.permission.CAMERA` and `CAMERA` both find
 * `camera`. An unlisted name gives undefined.
 */
export const kindOfAndroidName = (permission: string) =>
  permissionKinds.find((kind) => kind.androidNames.includes(permission.replace('android.permission.', '')))
