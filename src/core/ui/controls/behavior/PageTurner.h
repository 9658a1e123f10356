#pragma once

#include "core/pools/KQSprite.h"

#include <limits>

class PointerEvent;

// Lets the finger turn something page by page, such as a strip of cards. The strip goes with the finger, can be caught
// while it runs on, and comes to rest at a whole page; a flick turns at least one. Its position is a number of pages,
// and its owner draws it there.
class PageTurner : public Object {
public:
    static constexpr double Endless = std::numeric_limits<double>::infinity();

    // Calls funcPlace for each place on the way, funcTurned with the page to which a finger has sent the strip, and
    // funcRests when it rests after a finger, whether that has turned it or not.
    PageTurner(Sprite* spArea, const Callback<>& funcPlace, const Callback<int>& funcTurned,
               const Callback<>& funcRests = {})
        : _spArea(spArea),
          _funcPlace(funcPlace),
          _funcTurned(funcTurned),
          _funcRests(funcRests)
    {}

    // Sets how far the finger goes for one page, in the area's own measure.
    void pageLength(double nLength, bool bVertical = false);
    // Limits the pages. Until this is called there is always another one.
    void range(double nFirst, double nLast);

    double position() const { return _nPosition; }
    void position(double nPosition);
    void turnTo(int nPage, double nSeconds);

    // Whether the strip moves by itself, after the finger or a call.
    bool isTurning() const;

    bool isHeld() const { return _bIsHeld; }
    // Ignores the finger that is down, until the next press.
    void letGo();
    // Whether fingers that come down from now on turn the pages.
    bool bEnabled = true;

protected:
    void constructed() override;

private:
    void turn(int nPage, double nSeconds, const Callback<>& funcRests);
    void onPress();
    void onMove();
    void onRelease();
    double nWay() const;
    double alongOf(const QPointF& point) const { return _bVertical ? point.y() : point.x(); }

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
    // The page from which a flick counts. If the finger has caught the pages while they turned, it is the one to which
    // they did.
    double _nHeldPage = 0;
    int _nTurnsTo = 0;
};
