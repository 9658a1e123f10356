#include "core/datas/DataImporter.h"

// Each stands at the end of its area's file. Where two areas hold a type, the one named first here answers for it.
RecordClasses employeeRecords();
RecordClasses financeRecords();
RecordClasses formationRecords();
RecordClasses frameRecords();
RecordClasses playerRecords();
RecordClasses stadiumRecords();
RecordClasses transferRecords();

RecordClasses registeredRecords()
{
    RecordClasses records;
    for (const auto area : {
             employeeRecords,
             financeRecords,
             formationRecords,
             frameRecords,
             playerRecords,
             stadiumRecords,
             transferRecords,
         })
        for (const RecordClass* record : area())
            records.push_back(record);
    return records;
}
