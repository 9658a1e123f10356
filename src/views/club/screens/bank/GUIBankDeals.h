#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/elements/GUIElement.h"
#include "views/club/screens/bank/BankController.h"

class DecisionEvent;
class ElementEvent;
class GUIDataGrid;
class GUIPaybackPopUp;
class GUIText;

// The club's investments, or its loans, each in its place, and what they come to.
class GUIBankDeals : public GUIElement {
public:
    GUIBankDeals(Sprite* spParent, const Ref<BankController>& bank, BankController::Kind kind)
        : GUIElement(spParent),
          _bank(bank),
          _kind(kind)
    {}

protected:
    void build() override;

private:
    void update();
    void updateQuestion();
    void onEnd(const ElementEvent& event);
    void onDecision(const DecisionEvent& event);
    void onPayback();

    const Ref<BankController> _bank;
    const BankController::Kind _kind;
    double _nTotalsY = 0;
    ShownRecords _shown;
    std::vector<Ref<GUIElement>> _slots;
    Ref<GUIDataGrid> _totals;
    Weak<GUIPaybackPopUp> _payback;
    // The deal about which the player is asked.
    Ref<Data_bank> _ended;
};
