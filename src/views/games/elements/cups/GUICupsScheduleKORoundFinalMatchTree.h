#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class Data_trophy_item;
class GUICupsScheduleKOMatchWidget;
class GUIFlag;
class GUILeagueAwardImage;
class GUIText;

// The end of a knock-out tree: the final, and what its winner gets.
class GUICupsScheduleKORoundFinalMatchTree : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets what is shown. The match is nullptr before it is known who plays it.
    void setData(const Ref<Data_match>& final, const Ref<Data_trophy_item>& trophy, double nCashReward);

protected:
    void build() override;

private:
    // Shows who has won: side 1 is at home, side 2 away.
    void showWinner(const Data_match& final, int nSide);

    // The match widget with the final.
    Ref<GUICupsScheduleKOMatchWidget> _mawiFinal;
    Ref<GUIText> _txtWinner;
    Ref<GUIText> _txtWinnerCashRewardValue;
    Ref<GUILeagueAwardImage> _trophy;
    Ref<GUIFlag> _imgWinnerFlag;
};
