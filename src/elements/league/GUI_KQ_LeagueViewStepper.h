#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

class GUILeagueSelectorElement;

// A stepper through numbers from 1, which can also be typed.
class GUI_KQ_LeagueViewStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // The key of the text, which has the number as its variable 0. A change counts only before setSize().
    QString sLocaKey;

    // Sets how many numbers there are, and keeps the chosen one. If that no longer exists, the last number stands in
    // for it until there are enough again.
    void count(int nCount);
    int number() const { return getSelectedIndex() + 1; }
    void number(int nNumber);
    // Takes the number that the player may still be typing.
    void takeInput();

protected:
    void build() override;
    void showValue() override;

private:
    Ref<GUILeagueSelectorElement> _view;
    // The index of the chosen number.
    int _nWanted = 0;
    // The index that was selected for it. Once another one is selected, the player has chosen that.
    int _nShown = -1;
};
