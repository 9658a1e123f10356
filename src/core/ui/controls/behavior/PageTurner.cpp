#include "core/ui/controls/behavior/PageTurner.h"

#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

void PageTurner::constructed()
{
    Object::constructed();
    _spArea->mouseEnabled(true);
    _spArea->addEventListener(PointerEvent::MOUSE_DOWN, {this, &PageTurner::onPress});
}

void PageTurner::pageLength(double nLength, bool bVertical)
{
    _nPageLength = nLength;
    _bVertical = bVertical;
}

void PageTurner::range(double nFirst, double nLast)
{
    _nFirst = nFirst;
    _nLast = nLast;
}

void PageTurner::position(double nPosition)
{
    _nPosition = std::clamp(nPosition, _nFirst, _nLast);
    _funcPlace();
}

void PageTurner::turnTo(int nPage, double nSeconds) { turn(nPage, nSeconds, {}); }

void PageTurner::turn(int nPage, double nSeconds, const Callback<>& funcRests)
{
    _nTurnsTo = nPage;
    tween(this, nSeconds, {TweenTo::property(&PageTurner::position, &PageTurner::position, nPage)},
          {.ease = Ease::CubicOut, .onComplete = funcRests});
}

bool PageTurner::isTurning() const { return isTweening(this); }

// The functions below follow the finger.

void PageTurner::onPress()
{
    if (!bEnabled)
        return;
    const bool bIsCaught = isTurning();
    _bIsHeld = true;
    _nFlickFrom = bIsCaught ? _nTurnsTo : std::round(_nPosition);
    stopTweens(this);
    _pHeld = _spArea->mousePosition();
    _nHeldAt = _nPosition;
    // Each is 1 if the finger can pull the strip to such a page, else 0.
    const int nHasNext = _nHeldAt < _nLast;
    const int nHasPrevious = _nHeldAt > _nFirst;
    // A strip that is caught on its way follows the finger from the first point on.
    if (bIsCaught)
        Finger::getInstance()->take(this);
    // Changes nothing if the strip has the finger already.
    Finger::getInstance()->offer(this, _bVertical ? nHasNext * Finger::Up | nHasPrevious * Finger::Down
                                                  : nHasNext * Finger::Left | nHasPrevious * Finger::Right);
    Stage::getInstance()->addEventListener(PointerEvent::MOUSE_MOVE, {this, &PageTurner::onMove});
    Stage::getInstance()->addEventListener(PointerEvent::MOUSE_UP, {this, &PageTurner::onRelease});
}

double PageTurner::nPulled() const { return along(_pHeld - _spArea->mousePosition()); }

void PageTurner::onMove()
{
    if (Finger::getInstance()->holds(this))
        position(_nHeldAt + nPulled() / _nPageLength);
}

void PageTurner::forgetFinger()
{
    _bIsHeld = false;
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_MOVE, {this, &PageTurner::onMove});
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_UP, {this, &PageTurner::onRelease});
}

int PageTurner::pageAfter(double nSpeed) const
{
    // The least speed of a flick, in points a second.
    constexpr double Flick = 150;
    // At 600 points a second the strip runs on by 100, and from there to a whole page.
    constexpr double Resistance = 6;
    double nPage = std::round(_nPosition + nSpeed / Resistance / _nPageLength);
    if (nSpeed > Flick)
        nPage = std::max(nPage, _nFlickFrom + 1);
    else if (nSpeed < -Flick)
        nPage = std::min(nPage, _nFlickFrom - 1);
    return int(std::clamp(nPage, _nFirst, _nLast));
}

void PageTurner::onRelease()
{
    constexpr double Seconds = 0.4;
    forgetFinger();
    const bool bHolds = Finger::getInstance()->holds(this);
    const int nEnd = pageAfter(bHolds ? -along(Pointer::getInstance()->speed(_spArea)) : 0);
    const bool bMustMove = nEnd != _nPosition, bWasPulled = nEnd != _nHeldAt, bWasGoingElsewhere = nEnd != _nFlickFrom;
    if (!bMustMove && !bWasPulled && !bWasGoingElsewhere)
        return _funcRests();
    turn(nEnd, Seconds, _funcRests);
    _funcTurned(nEnd);
}
