#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

class GUILeagueSelectorElement;

// Steps through numbers from 1, which can also be typed.
class GUI_KQ_LeagueViewStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // The text's key, with the number as its variable 0. Counts only before setSize().
    QString sLocaKey;

    // Keeps the number; where it doesn't exist, the last one stands in for it until there are enough again.
    void count(int nCount);
    int number() const { return getSelectedIndex() + 1; }
    void number(int nNumber);
    // Takes what the player has typed and not left yet.
    void takeInput();

protected:
    void build() override;
    void showValue() override;

private:
    Ref<GUILeagueSelectorElement> _view;
    // Indices: the chosen league, and what count() has shown for it.
    int _nWanted = 0;
    int _nShown = -1;
};
