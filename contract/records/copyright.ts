/** The line at the end of the about page. */
export interface Copyright {
  text: string
  icon: string
  url: string
  open_type: string
  /** 1 when a tap dials `phone`. */
  is_phone: number
  phone: string
}
