#include "core/remoteservice/OrderQueue.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

OrderQueue* OrderQueue::getInstance() { return perLogin<OrderQueue>(); }

void OrderQueue::add(const Object* order, const Callback<>& send)
{
    // An order leaves at once only if none waits, so that it does not overtake an earlier one.
    if (_waiting.isEmpty() && mayLeave())
        leave({order, send});
    else
        _waiting.append({order, send});
}

void OrderQueue::leave(Turn turn)
{
    turn.isBlurred = !_inDoubt.empty() || std::ranges::any_of(_onTheWay, &Turn::isLeftBehind);
    _onTheWay.append(turn);
    turn.send();
}

void OrderQueue::leaveTogether()
{
    for (const Turn& turn : std::exchange(_waiting, {}))
        leave(turn);
}

void OrderQueue::endTurn(const Object* order)
{
    callLater({this, [=, this] {
                   _onTheWay.removeIf([=](const Turn& turn) { return turn.order == order; });
                   while (!_waiting.isEmpty() && mayLeave())
                       leave(_waiting.takeFirst());
               }});
}

bool OrderQueue::is(bool Turn::*state, const Object* order) const
{
    const auto turn = std::ranges::find(_onTheWay, order, &Turn::order);
    return turn != _onTheWay.end() && *turn.*state;
}

bool OrderQueue::isBlurred(const Object* order) const { return is(&Turn::isBlurred, order); }
bool OrderQueue::isLeftBehind(const Object* order) const { return is(&Turn::isLeftBehind, order); }

void OrderQueue::noteLost(const Object* order)
{
    for (Turn& turn : _onTheWay)
        turn.isLost |= turn.order == order;
}

void OrderQueue::sendAll()
{
    // Walks over a copy, since a sender may register another one.
    for (const Callback<>& sendRest : std::vector(_sendersOfRest))
        guard([&] { sendRest(); });
    leaveTogether();
    // Orders that are on the way together may blur each other's traces.
    for (Turn& turn : _onTheWay) {
        turn.isBlurred |= _onTheWay.size() > 1;
        turn.isLeftBehind = true;
    }
}

void OrderQueue::whenLeaving(const Callback<>& sendRest)
{
    // Forgets the functions of owners that are gone.
    std::erase_if(_sendersOfRest, std::logical_not());
    _sendersOfRest.push_back(sendRest);
}

void OrderQueue::noteInDoubt(const Object* journey) { _inDoubt.emplace_back(journey); }

void OrderQueue::noteInDoubt()
{
    _inDoubt.emplace_back();
    leaveTogether();
}

void OrderQueue::noteStoresUpToDate() { std::erase_if(_inDoubt, std::logical_not()); }
