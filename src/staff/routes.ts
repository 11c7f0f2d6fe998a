import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/shifts', 'staff/shifts/ShiftsPage.tsx'),
  route('/shifts/open', 'staff/shifts/ShiftOpenPage.tsx'),
  route('/shifts/close', 'staff/shifts/ShiftClosePage.tsx'),
  route('/staff', 'staff/accounts/StaffPage.tsx'),
  route('/roles', 'staff/roles/RolesPage.tsx'),
  route('/employees', 'staff/employees/EmployeesPage.tsx'),
  route('/employees/new', 'staff/employees/EmployeeNewPage.tsx'),
  route('/employees/edit', 'staff/employees/EmployeeEditPage.tsx'),
  route('/employees/absensi', 'staff/employees/AttendancePage.tsx'),
  route('/employees/bon', 'staff/employees/EmployeeLoansPage.tsx'),
  route('/employees/komisi', 'staff/commissions/CommissionRulesPage.tsx'),
  route('/employees/payroll', 'staff/payroll/PayrollRunsPage.tsx'),
  route('/employees/payroll/detail', 'staff/payroll/PayrollRunDetailPage.tsx'),
  route('/employees/payroll/slip', 'staff/payroll/PayrollSlipPage.tsx'),
  route('/employees/payroll/door-to-door', 'staff/commissions/DoorToDoorLocationsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
