import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { press } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { SearchCondition } from '@/types/booking';

import { halfHours } from './halfHours.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ChoosePerson: jest.requireActual('./ChoosePerson').ChoosePerson,
  }),
);

const callBackUpdateParam = jest.fn();
const open = async (searchConditionObj?: SearchCondition) => {
  callBackUpdateParam.mockClear();
  dispatch(
    updateParamsLoadHome({
      target_date: '2027-01-07',
      reservation_start_time: '14:35',
      treatment_minutes: 60,
      number_of_customers: 1,
    }),
  );
  await render(<App />);
  await act(async () =>
    NavigationHelper.navigate('ChoosePerson', {
      shopId: 41,
      shopDetail: { shop_id: '1301', business_start_time: '10:30', business_end_time: '22:30' },
      searchConditionObj,
      callBackUpdateParam,
    }),
  );
};

test('a group nominates later, and the home keeps its search', async () => {
  await open();
  await press('2');
  await press('あり');
  await press('90分');
  await press('検索');
  await waitFor(() => expect(callBackUpdateParam).toHaveBeenCalledTimes(1));
  expect(callBackUpdateParam).toHaveBeenCalledWith({
    targetDate: { targetDateEN: '2027-01-07' },
    coursesMinutes: { treatment_minutes: 90 },
    numberOfCustomers: 2,
    // No half hour was stored.
    availableTime: '10:00',
    haveTherapist: 'あり',
    listTherapist: [],
  });
  expect(getState().stack.paramsLoadHome).toMatchObject({
    number_of_customers: 1,
    treatment_minutes: 60,
    reservation_start_time: '14:35',
  });
  expect(front().place).not.toBe('ChoosePerson');
});

test('one customer chooses a therapist first', async () => {
  await open();
  await press('あり');
  await press('検索');
  await press('石田');
  await press(/^(選択する|検索|決定|予約)/);
  await waitFor(() => expect(callBackUpdateParam).toHaveBeenCalledTimes(1));
  expect(callBackUpdateParam.mock.calls[0][0]).toMatchObject({
    haveTherapist: 'あり',
    listTherapist: [{ therapist_name: '石田', therapist_type: 'PERSONAL' }],
    listMaleTherapistIds: expect.stringMatching(/^\d+(,\d+)*$/),
  });
  expect(screen.queryByText('検索')).toBeNull();
});

test('whoever came with a wish for a woman has it at another length too', async () => {
  await open({
    targetDate: { targetDateEN: '2027-01-07' },
    coursesMinutes: { treatment_minutes: 60 },
    numberOfCustomers: 1,
    listTherapist: [{ therapist_type: 'FEMALE' }],
    haveTherapist: 'なし',
  });
  await press('90分');
  await press('検索');
  await screen.findByText('石田');
  await press('検索');
  await waitFor(() => expect(callBackUpdateParam).toHaveBeenCalledTimes(1));
  expect(callBackUpdateParam.mock.calls[0][0]).toMatchObject({
    coursesMinutes: { treatment_minutes: 90 },
    listTherapist: [{ therapist_type: 'FEMALE' }],
  });
});

it('offers the half hours of the shop that are still to come', () => {
  const later = halfHours('10:30', '22:30:00', '2027-01-08');
  expect([later.length, later[0], later.at(-1)]).toEqual([24, '10:00', '21:30']);
  expect(halfHours(undefined, undefined, '2027-01-08')).toEqual([]);
  setNow('2027-01-06T01:10');
  expect(halfHours('10:00', '26:00', '2027-01-05')).toEqual(['25:30']);
});
