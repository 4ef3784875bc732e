import type { LandmarkReply } from '@contract/records/geocoder'
import { request } from '@/platform/http/request'
import type { Point } from '@/platform/location'
import { settings } from '@/settings'

/** The best known place near a point; undefined when the map service cannot tell. */
export async function landmarkAt({ latitude, longitude }: Point): Promise<string | undefined> {
  try {
    const { data } = await request<LandmarkReply>({
      url: `${settings.landmarkUrl}ws/geocoder/v1/`,
      data: { location: `${latitude},${longitude}`, key: settings.jsonpMapKey, output: 'json' },
    })
    return data.result?.address_reference?.landmark_l2?.title
  } catch (failure) {
    console.info('附近地标查询失败', failure)
    return undefined
  }
}
