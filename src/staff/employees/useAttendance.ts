import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiFetch, apiSend, qs } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useToday } from '#core/today.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: { gagal: 'Absensi belum tersimpan. Coba lagi.' },
  en: { gagal: "The attendance wasn't saved. Try again." },
} satisfies TextDictionary;

/** Present, day off, ill, on permitted leave, or away without a word. */
export const ATTENDANCE_STATUSES = ['hadir', 'libur', 'sakit', 'izin', 'bolos'] as const;
export type AttendanceStatus = (typeof ATTENDANCE_STATUSES)[number];

export interface AttendanceEntry {
  /** The employee's. */
  id: string;
  name: string;
  position: string;
  /** Null until the day was marked. */
  attendance: { id: string; status: AttendanceStatus; notes: string | null } | null;
}

interface AttendanceSheet {
  employees: AttendanceEntry[];
}

const ATTENDANCE_KEY = ['attendance'];

/** One day's sheet. A mark shows at once, and goes back alone when it could not be saved. */
export function useAttendance() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const today = useToday();
  const [picked, setDate] = useState<string>();
  // Left open over night, it goes on to the new day, unless the user looks at another one.
  const date = picked ?? today;
  const queryKey = [...ATTENDANCE_KEY, date];
  const query = useQuery({
    queryKey,
    queryFn: () => apiFetch<AttendanceSheet>(`/attendance${qs({ date })}`),
    enabled: date !== '',
  });

  function show(key: string[], id: string, attendance: AttendanceEntry['attendance']) {
    queryClient.setQueryData<AttendanceSheet>(
      key,
      (sheet) =>
        sheet && { employees: sheet.employees.map((one) => (one.id === id ? { ...one, attendance } : one)) },
    );
  }
  const mark = useMutation({
    mutationKey: ATTENDANCE_KEY,
    mutationFn: ({ entry, status }: { entry: AttendanceEntry; status: AttendanceStatus }) =>
      apiSend('POST', '/attendance', { employeeId: entry.id, date, status }),
    async onMutate({ entry, status }) {
      // An answer on its way would show the old mark again.
      await queryClient.cancelQueries({ queryKey });
      show(queryKey, entry.id, { id: entry.attendance?.id ?? '', status, notes: null });
      return queryKey;
    },
    onError(failure, { entry }, key) {
      if (key) show(key, entry.id, entry.attendance);
      toast.error(failureText(failure, t('gagal')));
    },
    onSettled(_answer, _failure, _mark, key) {
      // The last of several marks reads the sheet anew.
      if (queryClient.isMutating({ mutationKey: ATTENDANCE_KEY }) === 1)
        void queryClient.invalidateQueries({ queryKey: key });
    },
  });

  return {
    date,
    setDate,
    query,
    mark: (entry: AttendanceEntry, status: AttendanceStatus) => mark.mutate({ entry, status }),
  };
}
