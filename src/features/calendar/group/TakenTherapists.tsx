import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { ModalMessageAction } from '@/ui/dialogs/ModalMessageAction';
import { radius } from '@/ui/look';

interface Props {
  message: string;
  names?: string;
  /** Loads who is free now. */
  onReload: () => void;
}

/** Tells whose therapist somebody else has booked meanwhile. */
export function TakenTherapists({ message, names, onReload }: Props) {
  const styles = useStyles(sheet);
  return (
    <ModalMessageAction
      isNoticeError
      textAlign="center"
      message={message}
      message2={names}
      customStyleMessage2={styles.names}
      customBack={onReload}
    />
  );
}

const sheet = createDynamicStyle({
  names: {
    padding: 12,
    borderRadius: radius.field,
    color: createDynamicValue(Colors.textBlack, Colors.textWhite),
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.darkLiver),
  },
});
