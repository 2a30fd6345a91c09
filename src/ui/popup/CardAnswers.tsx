import { StyleSheet } from 'react-native';

import { scale } from '@/resources/metrics';

import { CardButton, CardButtons, COLUMN } from './parts';

interface Props {
  no: string;
  yes: string;
  onNo: () => void;
  onYes: () => void;
}

/** The two answers to a question, side by side. */
export const CardAnswers = ({ no, yes, onNo, onYes }: Props) => (
  <CardButtons isRow>
    <CardButton grey label={no} onPress={onNo} style={styles.answer} />
    <CardButton label={yes} onPress={onYes} style={styles.answer} />
  </CardButtons>
);

const styles = StyleSheet.create({ answer: { width: (COLUMN - scale(12)) / 2 } });
