#pragma once

#include "core/ui/popup/GUIPopUp.h"

class Data_employee;
class GUIText;
class GUI_KQ_TextStepper;

// What the player offers an employee to make him happier: more wage for good, a bonus now, or both.
class GUIEmployeeStaffTabSalaryIncreasePopUp : public GUIPopUp {
public:
    explicit GUIEmployeeStaffTabSalaryIncreasePopUp(const Ref<Data_employee>& employee) : _employee(employee) {}

    // Returns the chosen raise; -1 for none.
    int getSelectedIncreaseID() const { return selected(_stpIncrease); }
    int getSelectedBonus() const { return selected(_stpBonus); }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUI_KQ_TextStepper> addOffer(double y, const QString& sLocaId, const Value& oPercents, bool bIsAllowed,
                                     qint64 nDaysToWait);
    static int selected(const Ref<GUI_KQ_TextStepper>& offer);
    void onChange();

    const Ref<Data_employee> _employee;
    Ref<GUI_KQ_TextStepper> _stpIncrease;
    Ref<GUI_KQ_TextStepper> _stpBonus;
};
