#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/elements/GUIElement.h"
#include "views/club/screens/bank/BankController.h"

class DecisionEvent;
class GUIText;

// The club's investments, or its loans, each in a place of its own, and below them their totals.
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
    // Asks the player how much of a loan he pays back, or whether he cancels an investment. The answers come to
    // onPayback() and onDecision().
    void askToEnd(const Ref<Data_bank>& deal);
    void onDecision(const DecisionEvent& event);
    void onPayback();

    const Ref<BankController> _bank;
    const BankController::Kind _kind;
    ShownRecords _shown;
    std::vector<Ref<GUIElement>> _slots;
    // The sum of all amounts, and what these cost or bring.
    Ref<GUIText> _txtAmount;
    Ref<GUIText> _txtTotal;
    // The open question about the end of a deal, and that deal.
    Weak<GUIElement> _question;
    Ref<Data_bank> _endingDeal;
};
