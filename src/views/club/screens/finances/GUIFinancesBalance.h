#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_income;
class GUIAccordion;
class GUIBankBalanceSelector;

// The balance sheet of a day, a week or a season: what the club has earned and spent, and for what.
class GUIFinancesBalance : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the part in which the player chooses the sheet.
    const Ref<GUIBankBalanceSelector>& contentBankBalance() const { return _selector; }

protected:
    void build() override;

private:
    void showSheet();
    // Shows the sheet's new figures.
    void refillSheet();
    void addRows();

    Ref<GUIBankBalanceSelector> _selector;
    Ref<GUIAccordion> _accordion;
};
