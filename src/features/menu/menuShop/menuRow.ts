import { Colors } from '@/resources/colors';
import { createDynamicValue } from '@/resources/styles';
import { font } from '@/ui/look';

/** A course or an option with its price. */
export const menuRow = {
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 4,
  },
  line: { borderTopWidth: 0.5, borderTopColor: '#979797' },
  chosen: { backgroundColor: 'rgba(255, 198, 180, 0.7)' },
  name: { flex: 1, fontSize: font.body, lineHeight: 21 },
  price: { fontSize: font.body, fontWeight: 'bold' },
  // The ground of a chosen row is light in both themes.
  chosenText: { color: createDynamicValue(Colors.textBlack, Colors.textBlack) },
} as const;
