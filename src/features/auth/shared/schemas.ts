import { z } from 'zod';

import { stripTags } from '@/data/util/codecs';
import { halfWidthDigits } from '@/ui/digits';

/** What is sent of the fields that several forms have. Whether it is right says the server. */
export const sentEmail = z.string().transform((text) => stripTags(text));
export const sentCode = z.string().transform(halfWidthDigits);
