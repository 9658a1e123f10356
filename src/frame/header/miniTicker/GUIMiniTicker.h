#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class GUIAvatar;
class GUIKeyAnimations;
class GUIMiniTickerController;
class GUIText;
struct GUIMiniTickerUpdateModel;

// The player's own match, from the opening of its line-up window to its end: clubs, score and clock. A tap leads to the
// line-up or to the live ticker, a tap on an emblem to the club.
class GUIMiniTicker : public GUIElement {
public:
    // Tells that a film has ended, or that none is shown.
    static constexpr Literal ANIMATION_FINIHED = u"ANIMATION_FINIHED";

    using GUIElement::GUIElement;

    // Plays a short film over the ticker, after those that were asked for before.
    void playAnimation(const QString& sFilm);

    void setInitialData(const Data_match& match);
    void update(const GUIMiniTickerUpdateModel& model);

    const Ref<GUIMiniTickerController>& ctr() const { return _ctr; }

protected:
    void build() override;
    void onDestroy() override;

private:
    // Makes an emblem in the middle of one of the three thirds of the width: the left one is 0.
    Ref<GUIAvatar> makeAvatar(int nThird);
    void onFilmEnded();

    Ref<GUIText> _txtMatchType;
    Ref<GUIText> _txtScore;
    Ref<GUIText> _txtTimer;
    // The injury time, or the phase of the match.
    Ref<GUIText> _txtState;
    Ref<GUIAvatar> _imgLeftAvatar;
    Ref<GUIAvatar> _imgRightAvatar;
    // Is nullptr while the player has animations off.
    Ref<GUIKeyAnimations> _films;
    Ref<GUIMiniTickerController> _ctr;
};
