#include "elements/player/portrait/GUIFadablePlayerPortrait.h"

#include "core/ui/controls/GUIImage.h"
#include "runtime/time/Tween.h"

void GUIFadablePlayerPortrait::build()
{
    GUIPlayerPortrait::build();
    _imgFace2 = createFace();
    _imgFace2->alpha(0);
}

void GUIFadablePlayerPortrait::fadeFace(const QString& sFaceURL, bool bFade, double nFadeTo)
{
    constexpr double DEFAULT_FADE_TIME = 3;
    if (sFaceURL == face(_nShown)->sImage())
        return;
    const double nSeconds = bFade ? DEFAULT_FADE_TIME : 0;
    const Ref<GUIImage>&old = face(_nShown), &next = face(1 - _nShown);
    stopTweens(old);
    stopTweens(next);
    next->clear();
    next->loadImage(sFaceURL);
    tween(old, nSeconds, {TweenTo::alpha(0)});
    tween(next, nSeconds, {TweenTo::alpha(nFadeTo)});
    _nShown = 1 - _nShown;
}
