#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class BankController;
class GUIBankDeals;
class GUI_KQ_Container;
class GUI_KQ_TabSheet;

// The bank: offers at the left, the club's running deals at the right.
class GUIScreenBank : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void arrive(const Value& args) override;

private:
    void onTab();

    Ref<BankController> _bank;
    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUI_KQ_Container> _right;
    // The lists of deals at the right, by the tabs of their offers. Only one is shown.
    std::array<Ref<GUIBankDeals>, 2> _deals;
};
