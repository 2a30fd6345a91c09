import { Image, ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, radius } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { Icon, IconButton, Text } from '@/ui/UiKit';

interface Props {
  modalVisible: boolean;
  setModalVisible: (visible: boolean) => void;
}

/** Shows how a shop becomes a favourite. */
export function ModalGuideRegisterFavoriteStore({ modalVisible, setModalVisible }: Props) {
  const styles = useStyles(sheet);
  const toggle = () => setModalVisible(!modalVisible);
  return (
    <Modal visible={modalVisible} animationType="fade" onRequestClose={toggle}>
      <View style={styles.dim}>
        <View style={styles.panel}>
          <IconButton accessibilityLabel={t('Kit.close')} onPress={toggle} style={styles.close}>
            <Icon name="close" size={22} color={Colors.grey} />
          </IconButton>
          <ScrollView contentContainerStyle={styles.content}>
            <Image source={Images.ICON_QUESTION_MARK} resizeMode="contain" style={styles.mark} />
            <Text accessibilityRole="header" style={styles.title}>
              {t('registerFavorite.title')}
            </Text>
            <Image source={Images.IMAGE_SEARCH_STORE} resizeMode="contain" style={styles.picture} />
            <Text style={styles.text}>{t('registerFavorite.detailSearchShop')}</Text>
            <Image
              source={Images.IMAGE_FAVORITE_STORE}
              resizeMode="contain"
              style={styles.picture}
            />
            <View style={styles.line}>
              <Text style={styles.text}>{t('registerFavorite.detailActionTap')}</Text>
              <Image source={Images.ICON_HEART_NEW} resizeMode="contain" style={styles.heart} />
              <Text style={styles.text}>{t('registerFavorite.detailGuideAddFavorite')}</Text>
            </View>
            <Text style={styles.text}>{t('registerFavorite.detailGuideRemoveFavorite')}</Text>
          </ScrollView>
        </View>
      </View>
    </Modal>
  );
}

const sheet = createDynamicStyle({
  dim: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
  panel: {
    width: '90%',
    height: '75%',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: page,
  },
  close: {
    alignSelf: 'flex-end',
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { gap: 12, paddingHorizontal: 20, paddingBottom: 28 },
  mark: { width: 48, height: 48, alignSelf: 'center' },
  title: { marginBottom: 4, textAlign: 'center', fontSize: textSize(17), fontWeight: 'bold' },
  picture: { width: '100%', height: scale(130) },
  line: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', marginBottom: -8 },
  heart: { width: 18, height: 18, marginHorizontal: 4 },
  text: { fontSize: textSize(15), lineHeight: textSize(22) },
});
