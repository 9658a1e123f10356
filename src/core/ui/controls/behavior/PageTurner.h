#pragma once

#include "core/pools/KQSprite.h"

#include <limits>
#include <optional>

class PointerEvent;

// Lets the finger turn something page by page, such as a strip of cards. The strip follows the finger, and then runs on
// to a whole page; a flick leads to the next one in its direction. The finger can also catch the strip on its way, and
// then a flick counts from the page to which it was going. The turner only counts: its position is a number of pages,
// and its owner moves the strip there.
class PageTurner : public Object {
public:
    static constexpr double Endless = std::numeric_limits<double>::infinity();

    // Calls funcPlace whenever the position changes. When the finger has gone, funcTurned gets the page to which the
    // strip runs on, and funcRests is called when it rests there. If it rests already, only funcRests is called.
    PageTurner(Sprite* spArea, const Callback<>& funcPlace, const Callback<int>& funcTurned,
               const Callback<>& funcRests = {})
        : _spArea(spArea),
          _funcPlace(funcPlace),
          _funcTurned(funcTurned),
          _funcRests(funcRests)
    {}

    // Sets how far the finger goes for one page, in points of the area.
    void pageLength(double nLength, bool bVertical = false);
    // Sets the first and the last page. Without this call the pages have no end in either direction.
    void range(double nFirst, double nLast);

    double position() const { return _nPosition; }
    void position(double nPosition);
    // Turns to a page, and calls funcRests there unless the finger catches the strip before.
    void turnTo(int nPage, double nSeconds, const Callback<>& funcRests = {});

    // Returns whether the strip moves by itself, after the finger has gone or turnTo() was called.
    bool isTurning() const;

    bool isHeld() const { return _bIsHeld; }
    // Ignores the finger that is down, until the next press.
    void forgetFinger();
    // Whether fingers that come down from now on turn the pages.
    bool bEnabled = true;
    // Whether one touch turns one page at most. The strip then follows the finger only up to the neighbour.
    bool bTurnsOnePage = false;
    // The seconds in which the strip runs on for the length of a page. If they are not set, it takes the same time for
    // every way.
    std::optional<double> nSecondsPerPage;

protected:
    void constructed() override;

private:
    void onPress();
    void onMove();
    void onRelease();
    // Returns the page to which the strip runs on after the finger has pulled it at this speed.
    int pageAfter(double nSpeed) const;
    double secondsTo(int nPage) const;
    // Returns the position, or the nearest one to which this touch can turn.
    double withinReach(double nPosition) const;
    // Returns how far the finger has pulled towards the next page.
    double nPulled() const;
    double along(const QPointF& point) const { return _bVertical ? point.y() : point.x(); }

    Ref<Sprite> _spArea;
    Callback<> _funcPlace;
    Callback<int> _funcTurned;
    Callback<> _funcRests;
    double _nPageLength = 1;
    bool _bVertical = false;
    double _nFirst = -Endless;
    double _nLast = Endless;

    double _nPosition = 0;
    bool _bIsHeld = false;
    // Where the finger came down, and what the position was then.
    QPointF _pHeld;
    double _nHeldAt = 0;
    // The page from which this touch counts: the nearest one, or that to which the strip was going when the finger
    // caught it.
    double _nFrom = 0;
    // The page to which the strip goes, or has gone.
    int _nTurnsTo = 0;
};
