#include "core/datas/DataImporter.h"

// Return the record classes, which stand at the end of their area's file. Where two areas hold a type, the one named
// first here answers for it.
RecordClasses cardRecords();
RecordClasses careerRecords();
RecordClasses clubRecords();
RecordClasses configRecords();
RecordClasses employeeRecords();
RecordClasses financeRecords();
RecordClasses formationRecords();
RecordClasses frameRecords();
RecordClasses leagueRecords();
RecordClasses lotteryRecords();
RecordClasses matchRecords();
RecordClasses merchandisingRecords();
RecordClasses newsRecords();
RecordClasses oneOnOneRecords();
RecordClasses playerRecords();
RecordClasses questRecords();
RecordClasses rewardRecords();
RecordClasses shopRecords();
RecordClasses stadiumRecords();
RecordClasses trainingRecords();
RecordClasses transferRecords();
RecordClasses youthRecords();

RecordClasses registeredRecords()
{
    RecordClasses records;
    for (const auto area : {
             cardRecords,      careerRecords,   clubRecords,     configRecords,  employeeRecords, financeRecords,
             formationRecords, frameRecords,    leagueRecords,   lotteryRecords, matchRecords,    merchandisingRecords,
             newsRecords,      oneOnOneRecords, playerRecords,   questRecords,   rewardRecords,   shopRecords,
             stadiumRecords,   trainingRecords, transferRecords, youthRecords,
         })
        for (const RecordClass* record : area())
            records.push_back(record);
    return records;
}
