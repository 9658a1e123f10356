#include "runtime/input/Finger.h"

#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"

Finger* Finger::getInstance() { return single<Finger>(); }

void Finger::press(const Node* pressed, const QPointF& place)
{
    const Node* const stage = Stage::getInstance();
    const Node* layer = pressed;
    while (layer != stage && layer->parent() && layer->parent() != stage)
        layer = layer->parent();
    _layer = layer;
    _offers.clear();
    _holder = nullptr;
    _isTaken = _isPulling = _hasLetGo = _isCancelled = false;
    _pressed = place;
    _distance = {};
}

void Finger::offer(const Object* part, int directions)
{
    if (directions != 0)
        _offers.push_back({part, directions, false});
}

void Finger::mayTakeLater(const Object* part) { _offers.push_back({part, Anywhere, true}); }

bool Finger::take(const Object* part)
{
    if (isFree()) {
        _holder = part;
        _isTaken = true;
    }
    return holds(part);
}

bool Finger::isTap() const { return std::max(std::abs(_distance.x()), std::abs(_distance.y())) <= TapDistance; }

double Finger::pullOf(int directions) const
{
    const double x = directions & (_distance.x() < 0 ? Left : Right) ? std::abs(_distance.x()) : 0;
    const double y = directions & (_distance.y() < 0 ? Up : Down) ? std::abs(_distance.y()) : 0;
    return std::max(x, y);
}

void Finger::move(const QPointF& place)
{
    const Node* const layer = _layer ? _layer.get() : Stage::getInstance();
    _distance = layer->globalToLocal(place) - layer->globalToLocal(_pressed);
    if (isTap())
        return;
    if (isFree())
        giveToFarthest();
    _isPulling = _isPulling || _isTaken;
}

void Finger::giveToFarthest()
{
    // Of parts that are pulled equally far the first one found gets the finger. So those that take it later come last.
    const Offer* farthest = nullptr;
    for (const bool takesLater : {false, true}) {
        for (const Offer& offer : _offers) {
            if (offer.part && offer.takesLater == takesLater &&
                pullOf(offer.directions) > (farthest ? pullOf(farthest->directions) : TapDistance))
                farthest = &offer;
        }
    }
    // While a part that takes the finger later is pulled farthest, nobody gets it: that part calls take() itself.
    if (farthest && !farthest->takesLater)
        take(farthest->part.get());
}
