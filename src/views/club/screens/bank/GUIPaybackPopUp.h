#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIInputField;
class GUIText;
class GUI_KQ_Button;

// Asks how much of a loan the player wants to pay back. PAYBACK tells that he has answered: then the owner pays
// nAmount(), and closes the window.
class GUIPaybackPopUp : public GUI_KQ_Window {
public:
    static constexpr Literal PAYBACK = u"payback";

    explicit GUIPaybackPopUp(qint64 nDebt) : _nDebt(nDebt), _nAmount(nDebt) {}

    // Sets what is owed. It can change while the player is asked.
    void nDebt(qint64 nDebt);
    // Returns how much he wants to pay back.
    qint64 nAmount() const { return _nAmount; }

protected:
    void init() override;
    void build() override;

private:
    void showDebt();
    void onMoney();
    void onType();
    void onPart();
    void onAll();

    qint64 _nDebt;
    qint64 _nAmount;
    Ref<GUIText> _txtDebt;
    Ref<GUIInputField> _field;
    Ref<GUI_KQ_Button> _btnPart;
    Ref<GUI_KQ_Button> _btnAll;
};
