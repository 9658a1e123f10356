/*
 * Registers the staff records and rescales two columns of an employee type.
 */
#include "game/records/DataEmployee.h"

#include "core/datas/RecordClass.h"

// Divides only columns that the row has; integer division truncates, so 7550 becomes 75.
void KQ_Struct_EmployeeTypeCharacteristics::fill(const Value& row)
{
    // Skill and motivation are sent in hundredths.
    if (row.has(u"skill"_s))
        skill /= 100;
    if (row.has(u"motivation"_s))
        motivation /= 100;
}

PRIVATE_RECORDS(KQ_Struct_EmployeeTypeCharacteristics)
RECORDS(employeeRecords, Data_employee, Data_v_employee_portrait, Data_employee_type, Data_employee_job_ads)
