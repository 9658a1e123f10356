#pragma once

#include "look/panels/GUI_KQ_Window.h"

class Data_card;
class GUICard;
class GUIText;

// A player on loan whom the club has won, as a card. It closes by itself.
class GUIWindowTombolaPrizeLoanPlayer : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

    void setData(const Ref<Data_card>& card);

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    Ref<GUICard> _card;
    Ref<GUIText> _txtPrize;
};
