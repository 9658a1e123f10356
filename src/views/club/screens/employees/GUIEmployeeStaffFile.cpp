#include "views/club/screens/employees/GUIEmployeeStaffFile.h"

#include "views/club/screens/employees/GUIEmployeeRecordOpened.h"

void GUIEmployeeStaffFile::build() { _closed = addRecord(make<GUIEmployeeRecord>(getContent())); }

Ref<GUIEmployeeRecord> GUIEmployeeStaffFile::addRecord(const Ref<GUIEmployeeRecord>& record)
{
    record->pVacancy = {};
    record->setSize();
    record->setType(_sEmployeeType);
    return record;
}

QSizeF GUIEmployeeStaffFile::sizeAt(bool bIsInTheMiddle) const
{
    if (!_closed->employee())
        return GUIEmployeeRecord::VACANCY;
    return bIsInTheMiddle ? GUIEmployeeRecordOpened::OPENED : GUIEmployeeRecord::CARD;
}

void GUIEmployeeStaffFile::showAt(bool bIsInTheMiddle)
{
    if (bIsInTheMiddle && !_opened)
        _opened = addRecord(make<GUIEmployeeRecordOpened>(getContent()));
    if (_opened)
        _opened->bIsVisible(bIsInTheMiddle);
    _closed->bIsVisible(!bIsInTheMiddle);
}
