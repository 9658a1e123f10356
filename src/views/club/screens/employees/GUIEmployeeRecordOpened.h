#pragma once

#include "elements/employee/GUIEmployeeRecord.h"

class GUI_KQ_Button;

// The file card of an employee, opened: all his figures, and what the player can do about him.
class GUIEmployeeRecordOpened : public GUIEmployeeRecord {
public:
    static constexpr QSizeF OPENED{330, 290};

    // Tell that the player has tapped one of the buttons. The events rise to the page.
    static constexpr Literal FIRE = u"clickedFireEmployeeEvent";
    static constexpr Literal SALARY = u"clickedSalaryNegotiationsEvent";

    using GUIEmployeeRecord::GUIEmployeeRecord;

protected:
    void init() override;
    void showEmployee(KQSprite* page) override;
};
