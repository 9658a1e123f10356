#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

class GUILeagueSelectorElement;

// Chooses the layer or the division of a league: a stepper through the numbers from 1, which can also be typed.
class GUI_KQ_LeagueViewStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // The key of the text with the number in it, which takes the place of the variable "0". To be set before setSize().
    QString sLocaKey;

    // Sets how many numbers there are. The player's choice is kept: if there are too few numbers for it, the last one
    // is selected in its place, until there are enough again.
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
    // The index that the player has chosen.
    int _nWanted = 0;
    // The index that count() or number() has selected. If another one is selected, the player has chosen that since.
    int _nSetByOwner = -1;
};
