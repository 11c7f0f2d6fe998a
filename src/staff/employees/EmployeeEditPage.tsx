import { type TextDictionary, useT } from '#core/lang.tsx';
import { EmployeeForm } from '#staff/employees/EmployeeForm.tsx';
import { EMPLOYEES_KEY, employeesApi } from '#staff/employees/employees.ts';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';

const TEXTS = {
  id: { pegawai: 'Pegawai', ubahPegawai: 'Ubah Pegawai', tidakDitemukan: 'Pegawai tidak ditemukan' },
  en: { pegawai: 'Employees', ubahPegawai: 'Edit Employee', tidakDitemukan: 'Employee not found' },
} satisfies TextDictionary;

export default function EmployeeEditPage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={EMPLOYEES_KEY}
      load={employeesApi.get}
      notFound={t('tidakDitemukan')}
      title={t('ubahPegawai')}
      parentLabel={t('pegawai')}
      parentHref="/employees"
    >
      {(employee, keptAs) => <EmployeeForm employee={employee} keptAs={keptAs} />}
    </LoadedForm>
  );
}
