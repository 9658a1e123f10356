#pragma once

#include "core/ui/popup/GUIPopUp.h"

class Data_employee;
class GUIText;
class GUI_KQ_TextStepper;

// What the player offers an employee to make him happier: more wage for good, a bonus now, or both.
class GUIEmployeeStaffTabSalaryIncreasePopUp : public GUIPopUp {
public:
    explicit GUIEmployeeStaffTabSalaryIncreasePopUp(const Ref<Data_employee>& employee) : _employee(employee) {}

    // Return the chosen raise and the chosen bonus, as indexes in the employee's lists; -1 for none.
    int getSelectedIncreaseID() const { return indexOfOffer(_stpIncrease); }
    int getSelectedBonus() const { return indexOfOffer(_stpBonus); }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUI_KQ_TextStepper> addOffer(double y, const QString& sLocaId, const Value& oPercents, bool bIsAllowed,
                                     qint64 nDaysToWait);
    static int indexOfOffer(const Ref<GUI_KQ_TextStepper>& stepper);
    void onChange();

    const Ref<Data_employee> _employee;
    Ref<GUI_KQ_TextStepper> _stpIncrease;
    Ref<GUI_KQ_TextStepper> _stpBonus;
};
