import { useEffect, useRef } from 'react';
import { Image, Text, View } from 'react-native';

import { getState } from '@/data/access';
import { getAllDataForHomeScreen, getMaintenanceStatus, goBy } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { every } from '@/platform/clock';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { Modal } from '@/ui/Modal';

const POLL = 300_000;

/** Covers the app while the service is in maintenance, and keeps asking whether it is over. */
export function MaintenanceNotice() {
  const styles = useStyles(sheet);
  const notice = useAppSelector((state) => state.stack.maintaintSys);
  const visible = notice?.maintaint_status === true;
  usePoll();
  useReturnToService();

  return (
    <Modal visible={visible} animationType="fade" onRequestClose={() => undefined}>
      <View style={styles.backdrop}>
        <View style={styles.panel} accessibilityRole="alert">
          <Image source={Images.IC_TOVAKU} style={styles.logo} resizeMode="contain" />
          <Text style={styles.title}>{t('Home.sys_maintain_noice')}</Text>
          <View style={styles.box}>
            <Text style={styles.label}>{t('Home.date_time')}</Text>
            <Text style={styles.date}>{notice?.maintaint_date}</Text>
            <Text style={styles.date}>{notice?.maintaint_time}</Text>
            <Text style={styles.note}>{t('Home.time_is_subject')}</Text>
          </View>
          <Text style={styles.text}>{notice?.maintaint_text1}</Text>
          <Text style={styles.text}>{notice?.maintaint_text2}</Text>
        </View>
      </View>
    </Modal>
  );
}

function usePoll() {
  const dispatch = useAppDispatch();
  useEffect(() => every(POLL, () => dispatch(getMaintenanceStatus())), [dispatch]);
}

/**
 * Requests were held back until now: let them through again and fill the home. Only a notice that has
 * just been read can tell so; the state that requests go by may have become worse since the last one.
 */
function useReturnToService() {
  const dispatch = useAppDispatch();
  const notice = useAppSelector(({ stack }) => stack.maintaintSys);
  const last = useRef(notice);
  useEffect(() => {
    if (last.current === notice) return;
    const hasEnded = !!last.current?.maintaint_status && !notice?.maintaint_status;
    last.current = notice;
    const { auth, stack } = getState();
    const isEased = Number(notice?.app_status) < Number(stack.highloadFlag?.app_status);
    if (!hasEnded && !isEased) return;
    // A failed read hides the notice too; the home's load then asks for the state itself.
    if (notice?.app_status !== undefined) dispatch(goBy(notice));
    if (auth.firstOpen) return;
    dispatch(
      getAllDataForHomeScreen({
        params: stack.paramsLoadHome,
        loading: Constant.LoadingType.Loading,
      }),
    );
  }, [dispatch, notice]);
}

const sheet = createDynamicStyle({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.lightFade,
  },
  panel: {
    width: '90%',
    alignItems: 'center',
    borderRadius: scale(16),
    padding: scale(20),
    backgroundColor: Colors.persimmon,
  },
  logo: { width: scale(64), height: scale(64), tintColor: Colors.white },
  title: {
    marginVertical: scale(16),
    fontSize: textSize(18),
    fontWeight: 'bold',
    textAlign: 'center',
    color: Colors.white,
  },
  box: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: scale(4),
    borderRadius: scale(10),
    marginBottom: scale(16),
    padding: scale(16),
    backgroundColor: Colors.white,
  },
  label: { fontSize: textSize(14), color: Colors.persimmon },
  date: { fontSize: textSize(22), fontWeight: 'bold', color: Colors.persimmon },
  note: { fontSize: textSize(12), color: Colors.persimmon },
  text: {
    fontSize: textSize(15),
    lineHeight: textSize(23),
    fontWeight: 'bold',
    textAlign: 'center',
    color: Colors.white,
  },
});
