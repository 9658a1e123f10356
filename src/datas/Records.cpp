#include "core/datas/DataImporter.h"

// Each stands at the end of its area's file. Where two areas hold a type, the one named first here answers for it.
RecordClasses financeRecords();
RecordClasses frameRecords();

RecordClasses registeredRecords()
{
    RecordClasses records;
    for (const auto area : {
             financeRecords,
             frameRecords,
         })
        for (const RecordClass* record : area())
            records.push_back(record);
    return records;
}
