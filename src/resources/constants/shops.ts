export const KEY_BLOCK_SUGGEST = {
  SHOP_SUGGEST: 'SHOP_SUGGEST',
  TOP_SUGGEST: 'TOP_SUGGEST',
} as const;

/** State of the open shop; the value sent when it changes is `SHOP_FAVORITE_TYPE`. */
export const ShopFavoriteType = { FAVORITE: 1, UNFAVORITE: 2 } as const;

export const SHOP_FAVORITE_TYPE = { LIKE: 1, NOT_LIKE: 2 } as const;

export const ShopLikeType = { DEFAULTLIKE: '3', LIKE: '1', UNLIKE: '2', NEVERLIKE: '0' } as const;

/** Rating of a past treatment. */
export const LikeType = { LIKE: '1', DISLIKE: '2', NEVERLIKE: '0' } as const;

export const ORDER_REVIEW_TYPE = {
  IS_GOOD_REVIEW: '1',
  IS_BAD_REVIEW: '2',
  IS_APP_REVIEW: 1,
} as const;
