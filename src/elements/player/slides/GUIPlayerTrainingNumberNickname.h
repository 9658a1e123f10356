#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class GUIIconJersey;
class GUIPlayCardButton;
class GUISpinner;
class GUIText;
class GUI_KQ_Button;

// A footballer's number and nickname, which the manager chooses.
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
    void fillNumbers();
    // Returns the number that the wheel shows.
    int nNumber() const;
    void onNumber();
    void onSave();
    void onPlayCard();

    // The footballer's own number, and those that nobody has.
    QList<int> _numbers;
    // The id of the footballer for whom the numbers were listed.
    qint64 _nNumbersOf = 0;
    Ref<GUISpinner> _spinner;
    Ref<GUIIconJersey> _jersey;
    Ref<GUI_KQ_Button> _btnSave;
    Ref<GUIText> _txtNickname;
};
