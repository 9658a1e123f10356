#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/elements/GUIElement.h"
#include "views/club/screens/bank/BankController.h"

class GUIBaseThermometer;
class GUIDataGrid;
class GUIInfoContainer;
class GUIPersonalInfluenceBubble;
class GUIText;
class GUI_KQ_Button;
class GUI_KQ_TextStepper;

// The bank's terms, and the form for a new investment or a new loan.
class GUIBankOffer : public GUIElement {
public:
    GUIBankOffer(Sprite* spParent, const Ref<BankController>& bank, BankController::Kind kind)
        : GUIElement(spParent),
          _bank(bank),
          _kind(kind)
    {}

protected:
    void build() override;

private:
    void buildForm();
    void update();
    void showTerms();
    // Puts the form back to the smallest amount and the first duration, within the limits of the terms.
    void resetForm();
    void onChange();
    void updateButton();
    // Whether the terms say what a deal costs or brings.
    bool bHasRates() const;
    void onDeal();
    void onInfluence();
    qint64 nAmount() const;

    const Ref<BankController> _bank;
    const BankController::Kind _kind;
    // The bank's terms as the player reads them here; nullptr before the first ones.
    Ref<Data_v_config_bank> _rules;
    // Knows these terms again: if they come without any change, the form stays as the player has left it.
    ShownRecords _shown;
    // The panel with the terms, and their table in it.
    Ref<GUIInfoContainer> _termsPanel;
    Ref<GUIDataGrid> _table;
    // Opens the bubble that tells what the club's economist gets out of the bank.
    Ref<GUI_KQ_Button> _btnInfluence;
    Weak<GUIPersonalInfluenceBubble> _influence;
    Ref<GUIBaseThermometer> _slider;
    Ref<GUI_KQ_TextStepper> _stpDuration;
    Ref<GUIText> _txtResult;
    Ref<GUI_KQ_Button> _btnDeal;
};
