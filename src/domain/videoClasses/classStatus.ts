import type { VideoClass } from '@contract/records/videoClass'

/** The server's codes. */
export enum ClassStatus {
  ToCome,
  Live,
  Recorded,
}

/** What the tabs of a block show: the next talk first, the latest recording first. */
export function sortClasses(list: VideoClass[]) {
  const withStatus = (status: ClassStatus, direction: number) =>
    list
      .filter(({ video_status }) => Number(video_status) === status)
      .sort((one, other) => direction * (Number(one.start_time_timestamp) - Number(other.start_time_timestamp)))
  return {
    [ClassStatus.ToCome]: withStatus(ClassStatus.ToCome, 1),
    [ClassStatus.Live]: withStatus(ClassStatus.Live, 1),
    [ClassStatus.Recorded]: withStatus(ClassStatus.Recorded, -1),
  }
}

/** A talk that runs matters most, then one to come. */
export const firstTab = (sorted: ReturnType<typeof sortClasses>) =>
  [ClassStatus.Live, ClassStatus.ToCome, ClassStatus.Recorded].find((status) => sorted[status].length) ?? ClassStatus.ToCome
