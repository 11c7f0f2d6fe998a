import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  DOOR_TO_DOOR_LOCATIONS_KEY,
  type DoorToDoorLocation,
  doorToDoorLocationsApi,
} from '#staff/commissions/commissions.ts';
import { fromList, onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';

const TEXTS = {
  id: { tersimpan: 'Lokasi tersimpan', dinonaktifkan: 'Lokasi dinonaktifkan' },
  en: { tersimpan: 'Location saved', dinonaktifkan: 'Location deactivated' },
} satisfies TextDictionary;

const NO_LOCATIONS: DoorToDoorLocation[] = [];

/** Every place that staff visit, also those that are no longer offered. */
export function useDoorToDoorLocations() {
  const query = useQuery({
    queryKey: DOOR_TO_DOOR_LOCATIONS_KEY,
    queryFn: () => doorToDoorLocationsApi.list(),
  });
  return { query, locations: query.data ?? NO_LOCATIONS };
}

export function useDoorToDoorLocationWrites() {
  const t = useT(TEXTS);
  return useRecordWrites({
    key: DOOR_TO_DOOR_LOCATIONS_KEY,
    create: doorToDoorLocationsApi.create,
    update: doorToDoorLocationsApi.update,
    whole: onLatest(fromList(doorToDoorLocationsApi.list)),
    remove: doorToDoorLocationsApi.remove,
    done: { created: t('tersimpan'), updated: t('tersimpan'), removed: t('dinonaktifkan') },
  });
}
