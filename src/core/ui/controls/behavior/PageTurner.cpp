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

void PageTurner::turnTo(int nPage, double nSeconds, const Callback<>& funcRests)
{
    _nTurnsTo = nPage;
    tween(this, nSeconds, {TweenTo::property(&PageTurner::position, &PageTurner::position, nPage)},
          {.onComplete = funcRests});
}

bool PageTurner::isTurning() const { return isTweening(this); }

// The functions below follow the finger.

void PageTurner::onPress()
{
    if (!bEnabled)
        return;
    const bool bIsCaught = isTurning();
    _bIsHeld = true;
    _nFrom = bIsCaught ? _nTurnsTo : std::round(_nPosition);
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
        position(withinReach(_nHeldAt + nPulled() / _nPageLength));
}

double PageTurner::withinReach(double nPosition) const
{
    // A strip that is caught further away stays where it is.
    return bTurnsOnePage ? std::clamp(nPosition, std::min(_nHeldAt, _nFrom - 1), std::max(_nHeldAt, _nFrom + 1))
                         : nPosition;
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
    // A tap only lets a strip that it has caught go on.
    double nPage = _nPosition == _nHeldAt ? _nFrom : std::round(_nPosition);
    // A flick back, after the finger has pulled the strip on, leads only to the page that it has passed last.
    if (nSpeed > Flick)
        nPage = std::max(std::ceil(_nPosition), _nPosition > _nHeldAt ? _nFrom + 1 : -Endless);
    else if (nSpeed < -Flick)
        nPage = std::min(std::floor(_nPosition), _nPosition < _nHeldAt ? _nFrom - 1 : Endless);
    if (bTurnsOnePage)
        nPage = std::clamp(nPage, _nFrom - 1, _nFrom + 1);
    return int(std::clamp(nPage, _nFirst, _nLast));
}

double PageTurner::secondsTo(int nPage) const
{
    constexpr double Usual = 0.4;
    // A strip that several quick swipes have left far behind must not need longer for that.
    return nSecondsPerPage ? *nSecondsPerPage * std::min(1.0, std::abs(nPage - _nPosition)) : Usual;
}

void PageTurner::onRelease()
{
    forgetFinger();
    const bool bHolds = Finger::getInstance()->holds(this);
    const int nEnd = pageAfter(bHolds ? -along(Pointer::getInstance()->speed(_spArea)) : 0);
    const bool bMustMove = nEnd != _nPosition, bWasPulled = nEnd != _nHeldAt, bWasGoingElsewhere = nEnd != _nFrom;
    if (!bMustMove && !bWasPulled && !bWasGoingElsewhere)
        return _funcRests();
    turnTo(nEnd, secondsTo(nEnd), _funcRests);
    _funcTurned(nEnd);
}
