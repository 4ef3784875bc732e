/** A campaign for inviting friends, which is one picture and what is shared of it. */
export interface FriendRebate {
  background_url: string
  /** On the companion web site. */
  link: string
  name: string
}
