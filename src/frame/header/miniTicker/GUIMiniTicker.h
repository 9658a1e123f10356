#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class GUIAvatar;
class GUIMiniTickerController;
class GUIText;
struct GUIMiniTickerUpdateModel;

// The player's own match, from the opening of its line-up window to its end: clubs, score and clock. A tap leads to the
// line-up or to the live ticker, a tap on an emblem to the club.
class GUIMiniTicker : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setInitialData(const Data_match& match);
    void update(const GUIMiniTickerUpdateModel& model);

    const Ref<GUIMiniTickerController>& ctr() const { return _ctr; }

protected:
    void build() override;
    void onDestroy() override;

private:
    // Makes an emblem in the middle of one of the three thirds of the width: the left one is 0.
    Ref<GUIAvatar> makeAvatar(int nThird);

    Ref<GUIText> _txtMatchType;
    Ref<GUIText> _txtScore;
    Ref<GUIText> _txtTimer;
    // The injury time, or the phase of the match.
    Ref<GUIText> _txtState;
    Ref<GUIAvatar> _imgLeftAvatar;
    Ref<GUIAvatar> _imgRightAvatar;
    Ref<GUIMiniTickerController> _ctr;
};
