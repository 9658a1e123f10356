#include "core/datas/DataImporter.h"

// Each returns the record classes that stand at the end of its area's file. If two areas have a class for one type,
// rows of that type become the class of the area that comes first in registeredRecords().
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
