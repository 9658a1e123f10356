#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class GUIIconJersey;
class GUIPlayCardButton;
class GUISpinner;
class GUIText;
class GUI_KQ_Button;

// The slide on which the player chooses a footballer's number and nickname.
class GUIPlayerTrainingNumberNickname : public GUIPlayerDecisionSlide {
public:
    using GUIPlayerDecisionSlide::GUIPlayerDecisionSlide;

protected:
    void init() override;
    void build() override;
    void update() override;

private:
    void buildNumber();
    void buildNickname();
    // Fills the wheel with the numbers that the footballer can have, and turns it to his own. A number that the player
    // has chosen for him, but not saved yet, stays.
    void fillWheel();
    QList<int> freeNumbers() const;
    // Returns the number in the middle of the wheel.
    int nChosenNumber() const;
    void onNumber();
    void onSave();
    void onPlayCard();

    // The numbers on the wheel.
    QList<int> _numbers;
    // The id of the footballer for whom the wheel was filled, and the number that he had then.
    qint64 _nPlayerOnWheel = 0;
    int _nOwnOnWheel = 0;
    Ref<GUISpinner> _spinner;
    Ref<GUIIconJersey> _jersey;
    Ref<GUI_KQ_Button> _btnSave;
    Ref<GUIText> _txtNickname;
};
