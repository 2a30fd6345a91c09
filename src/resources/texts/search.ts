export const searchTexts = {
  customSearchTop: {
    searchCriteria: '現在の検索条件',
    changSearch: '変更',
    dateOrderStart: 'ご利用日：{{value}}',
  },
  SearchLocation: {
    cancel: 'キャンセル',
    select_location: 'エリアを選ぶ',
    location: 'エリア',
    current_location: '現在位置',
    list_recent: '最近検索したお店',
    location_name: '近くのべるもら',
    search: '検索する',
    totalShop: '近所の{{value}}店舗のべるもら',
    all_store: 'すべての店舗',
    favorite_store: 'お気に入り店舗',
    suggest: '例 : 大阪',
    title_eror: '該当する店舗が見当たりません。',
    location_error: '条件を変えて検索してください。',
    no_location:
      '設定画面で位置情報サービスをオンにして、べるもらアプリが位置情報を判別できるようにするか、エリアを入力してから検索ください。',
    history_location: '最近の検索履歴',
    txtGps: '場所',
  },
  Search: {
    condition: '店舗タイプ',
    area: '都道府県',
  },
  SearchScreen: {
    filter: '条件変更して再検索',
    detailed_search: '詳細検索',
    clear_all: '全てクリア',
    distance: '距離（キロ）',
    standard: 'なし',
    area: '都道府県',
    store_type: '店舗タイプ',
    specify: '指定する',
    there_are_no_store: '検索場所周辺に店舗がありません。条件を変えて索してください。',
    displaying_compatible_stores: '条件に合った店舗を表示しています',
    check_all: '全てチェック',
  },
  favoriteScreen: {
    title: 'お気に入り店舗',
    button_message: 'お店を探す',
    no_listShop_favorite:
      'リストに登録されたお店はありません\nお店を保存すると、ここに表示されます。',
  },
  registerFavorite: {
    title: 'お気に入り店舗の登録方法',
    detailSearchShop: '①店舗検索よりご利用店舗を検索します。',
    detailActionTap: '②店舗名の横の',
    detailGuideAddFavorite: 'アイコンをタップするこ',
    detailGuideRemoveFavorite:
      'とでお気に入り店舗が登録できます。\n再度タップでお気に入りを解除できます。',
  },
} as const;
