#pragma once

#include "core/ui/controls/GUICoverFlowElement.h"

class Data_employee;
class GUIEmployeeRecord;
class GUI_KQ_Button;

// The file of one job, in a ring of files. The file in the middle has buttons for its employee.
class GUIEmployeeStaffFile : public GUICoverFlowElement {
public:
    // Tell that the player has tapped one of the buttons.
    static constexpr Literal FIRE = u"clickedFireEmployeeEvent";
    static constexpr Literal SALARY = u"clickedSalaryNegotiationsEvent";

    using GUICoverFlowElement::GUICoverFlowElement;

    void setData(const Value& oType) override;
    void updateButtons();
    const Ref<Data_employee>& employee() const;

    // The ring calls these after each move: the first for the file in the middle, the second for all others. Here they
    // show and hide the buttons.
    void addListener() override { showButtons(true); }
    void removeListener() override { showButtons(false); }

protected:
    void build() override;

private:
    void showButtons(bool bIsInTheMiddle);

    Ref<GUIEmployeeRecord> _record;
    Ref<GUI_KQ_Button> _btnSalary;
    Ref<GUI_KQ_Button> _btnFire;
    bool _bIsInTheMiddle = false;
};
