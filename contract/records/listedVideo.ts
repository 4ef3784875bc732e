/** A short video as the shop's list and the favourites name it. */
export interface ListedVideo {
  id: number
  pic_url: string
  title: string
  /** Of whoever published it. */
  logo: string
  name: string
  /** How many have collected it, as shown. */
  fictitious_collection: number | string
}

export interface VideoPage {
  cat_list: { id: number; name: string }[]
  list: ListedVideo[]
  page_count: number
}

export interface VideoDetail extends ListedVideo {
  video_url: string
  /** 1 = collected by the user */
  is_collection: number
}
