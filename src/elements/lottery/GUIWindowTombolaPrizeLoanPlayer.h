#pragma once

#include "look/panels/GUI_KQ_Window.h"

class Data_card;

// Tells the player that he has won a footballer, who will play for his club for some seasons. The card is the prize.
class GUIWindowTombolaPrizeLoanPlayer : public GUI_KQ_Window {
public:
    explicit GUIWindowTombolaPrizeLoanPlayer(const Ref<Data_card>& card) : _card(card) {}

protected:
    void constructed() override;
    void build() override;

private:
    const Ref<Data_card> _card;
};
