import { EmployeeForm } from '#staff/employees/EmployeeForm.tsx';

export default function EmployeeNewPage() {
  return <EmployeeForm />;
}
