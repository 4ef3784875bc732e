interface Picture {
  url: string
}

export interface ShopSettings {
  copyright: string
  copyright_pic_url: string
  copyright_url: string
  /** 1 while logins by WeChat and Apple are open. */
  is_outh_open: number
  /** The shop's own WeChat mini program. */
  original_id: string
  /** Look of the category tab. */
  cat_style: number
  store: {
    contact_tel: string
    is_sales: number
    is_comment: number
    is_member_price: number
    service_type: number
    /** Channels tell what others have just bought. */
    purchase_frame: number
    /** Addresses of the shop's mobile and desktop web sites. */
    service_mobile: string
    service_pc: string
    option: {
      web_service_status: number
      /** Percent-encoded. */
      web_service_url: string
      web_service: string
    }
  }
  wxapp_img: {
    store: { good_recommend: Picture; close3: Picture; jiangli: Picture }
    coupon: { bg: Picture; item_bg: Picture }
    pt: { details: Picture }
    register: Record<'head' | 'sign_in' | 'left' | 'right' | 'quan' | 'close', Picture>
    integralMall: { register: { register_bg: Picture } }
  }
}
