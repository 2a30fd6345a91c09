import { useEffect, useRef } from 'react';
import { Image, Text, View } from 'react-native';

import { getState } from '@/data/store/access';
import { getAllDataForHomeScreen, getMaintenanceStatus } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { every } from '@/platform/clock';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { RootState } from '@/types/state';
import { Modal } from '@/ui/Modal';

import { goBy } from './maintenance';

const POLL = 300_000;

/** Covers the app while the service is in maintenance, and keeps asking whether it is over. */
export function MaintenanceNotice() {
  const styles = useStyles(sheet);
  const notice = useAppSelector((state) => state.stack.maintaintSys);
  const visible = notice?.maintaint_status === true;
  usePoll();
  useReturnToService(visible);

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

/** The state that requests go by is read at the start only; the notice knows of a better one. */
const isEased = ({ stack }: RootState) =>
  Number(stack.maintaintSys?.app_status) < Number(stack.highloadFlag?.app_status);

/** Requests were held back until now: let them through again and fill the home. */
function useReturnToService(inMaintenance: boolean) {
  const dispatch = useAppDispatch();
  const eased = useAppSelector(isEased);
  const before = useRef(inMaintenance);
  useEffect(() => {
    const ended = before.current && !inMaintenance;
    before.current = inMaintenance;
    if (!ended && !eased) return;
    const { auth, stack } = getState();
    // A failed read hides the notice too; the home's load then asks for the state itself.
    if (stack.maintaintSys?.app_status !== undefined) goBy(stack.maintaintSys);
    if (auth.firstOpen) return;
    dispatch(
      getAllDataForHomeScreen({
        params: stack.paramsLoadHome,
        loading: Constant.LoadingType.Loading,
      }),
    );
  }, [dispatch, eased, inMaintenance]);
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
