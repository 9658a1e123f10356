#pragma once

#include "views/club/screens/employees/GUIEmployeeSlide.h"

class GUIEmployeeRecord;

// The file card of one job in the row of the staff. It lies open in the middle.
class GUIEmployeeStaffFile : public GUIEmployeeSlide {
public:
    GUIEmployeeStaffFile(Sprite* spParent, const QString& sEmployeeType)
        : GUIEmployeeSlide(spParent),
          _sEmployeeType(sEmployeeType)
    {}

    QSizeF sizeAt(bool bIsInTheMiddle) const override;
    void showAt(bool bIsInTheMiddle) override;

protected:
    void build() override;

private:
    Ref<GUIEmployeeRecord> addRecord(const Ref<GUIEmployeeRecord>& record);

    const QString _sEmployeeType;
    Ref<GUIEmployeeRecord> _closed;
    // Made when the player first opens the card.
    Ref<GUIEmployeeRecord> _opened;
};
