#include "core/remoteservice/OrderQueue.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

OrderQueue* OrderQueue::getInstance() { return perLogin<OrderQueue>(); }

void OrderQueue::add(const Object* order, const Callback<>& send, const Deed& deed)
{
    const Turn turn{order, send, deed};
    // An order leaves at once only if none waits, so that it does not overtake an earlier one.
    if (_waiting.isEmpty() && mayLeave(turn))
        leave(turn);
    else
        _waiting.append(turn);
}

// Whether the order need not wait for those on the way: they are left behind, or do the same to other rows.
bool OrderQueue::mayLeave(const Turn& turn) const
{
    return std::ranges::all_of(_onTheWay, [&](const Turn& other) {
        return other.isLeftBehind ||
               (!turn.deed.sRow.isEmpty() && turn.deed.sKind == other.deed.sKind && turn.deed.sRow != other.deed.sRow);
    });
}

void OrderQueue::leave(Turn turn)
{
    turn.isBlurred = !_inDoubt.empty() || std::ranges::any_of(_onTheWay, &Turn::isLeftBehind);
    _onTheWay.append(turn);
    turn.send();
}

void OrderQueue::endTurn(const Object* order)
{
    callLater({this, [=, this] {
                   _onTheWay.removeIf([=](const Turn& turn) { return turn.order == order; });
                   while (!_waiting.isEmpty() && mayLeave(_waiting.first()))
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
    for (const Turn& turn : std::exchange(_waiting, {}))
        leave(turn);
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
void OrderQueue::noteInDoubt() { _inDoubt.emplace_back(); }

void OrderQueue::noteStoresUpToDate() { std::erase_if(_inDoubt, std::logical_not()); }
