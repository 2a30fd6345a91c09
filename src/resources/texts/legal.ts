export const legalTexts = {
  HelpAndSupports: {
    titleInquiryForm: 'お問い合わせフォーム',
    titleAboutTovakuPoints: 'べるもらポイントについて',
    titleFAQ: 'FAQ（よくあるご質問）',
    titleRankingWithPriority: '優先表示される検索結果の順位',
  },
  RuleAndPolicy: {
    txtTermsOfServiceAndPrivacyPolicy: '利用規約とプライバシーポリシー',
    txtPrivacyPolicy: 'プライバシーポリシー',
    txtTermsOfServices: 'ご利用規約',
    txtOperatingCompany: '運営会社',
    txtVersionCheck: 'アプリバージョン',
    txtDontSellInfo: '個人情報を販売しない (カリフォルニア)',
  },
  Policy: {
    Return: '戻る',
    Terms: '利用規約とプライバシーポリシー',
    privacyPolicy: 'プライバシーポリシー',
    termsOfUse: '利用規約',
  },
  ListPolicy: {
    title1: '利用規約とプライバシーポリシー',
    title2: 'プライバシーポリシー',
    title3: '利用規約',
  },
  LawScreen: {},
  VersionApp: {
    version_app: 'アプリバーシン',
    app_information: 'アプリバージョン情報',
  },
  MenuLeft: {
    confirm_information: '会員情報の確認・変更',
    register: '新規会員登録',
    company: ' 運営会社',
    logout: ' ログアウト',
  },
} as const;
