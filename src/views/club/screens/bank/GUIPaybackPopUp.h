#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIInputField;
class GUIText;
class GUI_KQ_Button;

// Asks how much of a loan the player wants to pay back. PAYBACK tells his answer.
class GUIPaybackPopUp : public GUI_KQ_Window {
public:
    static constexpr Literal PAYBACK = u"payback";

    explicit GUIPaybackPopUp(qint64 nDebt) : _nDebt(nDebt), _nAmount(nDebt) {}

    // Sets what is owed, which grows and shrinks while the player thinks about it.
    void nDebt(qint64 nDebt);
    qint64 nAmount() const { return _nAmount; }

protected:
    void init() override;
    void build() override;

private:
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
