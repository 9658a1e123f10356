#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

class GUILeagueSelectorElement;

// Chooses the layer or the division of a league: a stepper through the numbers from 1, which can also be typed.
class GUI_KQ_LeagueViewStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // The key of the text with the number in it, which takes the place of the variable "0". To be set before setSize().
    QString sLocaKey;

    // Sets how many numbers there are. If these are too few for the chosen one, the last one takes its place, until
    // there are enough again. So the player can look through the countries without losing his layer.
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
    // The index that was chosen last, also while there are too few numbers for it.
    int _nWanted = 0;
};
