import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useQueryParams } from '#core/queryParams.ts';
import { EMPLOYEES_KEY, employeesApi } from '#staff/employees/employees.ts';
import { onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    ditambahkan: 'Pegawai berhasil ditambahkan',
    diperbarui: 'Pegawai berhasil diperbarui',
    dihapus: 'Pegawai dihapus',
  },
  en: {
    ditambahkan: 'Employee added successfully',
    diperbarui: 'Employee updated successfully',
    dihapus: 'Employee deleted',
  },
} satisfies TextDictionary;

export function useEmployees() {
  return usePagedList({
    key: EMPLOYEES_KEY,
    pages: employeesApi.list,
    filters: { status: '' },
  });
}

export function useEmployeeWrites() {
  const t = useT(TEXTS);
  return useRecordWrites({
    key: EMPLOYEES_KEY,
    create: employeesApi.create,
    update: employeesApi.update,
    whole: onLatest(employeesApi.get, {
      inputOf: (employee) => ({ ...employee, joinedAt: employee.joinedAt.slice(0, 10) }),
    }),
    remove: employeesApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
}

/** The employee that `?employeeId=` names; the id is empty without one. */
export function useNamedEmployee() {
  const employeeId = useQueryParams().get('employeeId') ?? '';
  const employee = useQuery({
    queryKey: [...EMPLOYEES_KEY, employeeId],
    queryFn: () => employeesApi.get(employeeId),
    enabled: employeeId !== '',
  });
  return { employeeId, employee };
}
