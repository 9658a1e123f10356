#include "core/remoteservice/OrderLine.h"

#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

OrderLine* OrderLine::getInstance() { return perLogin<OrderLine>(); }

void OrderLine::add(const Callback<>& order)
{
    if (std::exchange(_isTaken, true))
        _waiting.append(order);
    else
        order();
}

void OrderLine::next() { callLater({this, &OrderLine::onNext}); }

void OrderLine::onNext()
{
    _isTaken = !_waiting.isEmpty();
    if (_isTaken)
        _waiting.takeFirst()();
}

void OrderLine::sendAll()
{
    for (const Callback<>& order : std::exchange(_waiting, {}))
        order();
}
