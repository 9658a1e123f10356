#include "game/rules/Torvel1on1State.h"

#include "game/records/DataOneOnOne.h"
#include "game/rules/Ownership.h"
#include "game/stores/DataStorage.h"

Torvel1on1State::Torvel1on1State() : _row(DataStorage::dataVirtualTorvel1on1()) {}

Torvel1on1State::State Torvel1on1State::state(Contest contest) const
{
    if (arrangement(contest))
        return challenge(contest) ? Challenge : Match;
    if (queueEntry(contest))
        return Searching;
    if (contest == Cup && hasActiveChain())
        return BetweenRounds;
    const Ref<Data_torvel_1on1> last = lastArrangement(contest);
    return last && last->v_match ? Played : Free;
}

Ref<Data_torvel_1on1> Torvel1on1State::arrangement(Contest contest) const
{
    return !_row ? nullptr : contest == Adhoc ? _row->running_torvel_1on1 : _row->running_torvel_1on1_cup;
}

Ref<Data_torvel_1on1> Torvel1on1State::challenge(Contest contest) const
{
    const Ref<Data_torvel_1on1> running = arrangement(contest);
    return running && running->status == u"pending" ? running : nullptr;
}

Ref<Data_torvel_1on1> Torvel1on1State::lastArrangement(Contest contest) const
{
    return !_row ? nullptr : contest == Adhoc ? _row->last_torvel_1on1 : _row->last_torvel_1on1_cup;
}

Ref<Data_torvel_1on1_matchmaking> Torvel1on1State::queueEntry(Contest contest) const
{
    if (!_row)
        return nullptr;
    const auto& entry =
        contest == Adhoc ? _row->running_torvel_1on1_matchmaking : _row->running_torvel_1on1_matchmaking_cup;
    // An entry without an id says that the club does not wait.
    return entry && entry->torvel_1on1_matchmaking_id != 0 ? entry : nullptr;
}

Ref<Data_torvel_1on1_chain> Torvel1on1State::chain() const { return _row ? _row->running_torvel_1on1_chain : nullptr; }

bool Torvel1on1State::hasActiveChain() const { return chain() && chain()->v_is_active; }
bool Torvel1on1State::isChainOf(const QString& sType) const { return chain() && chain()->type == sType; }

bool Torvel1on1State::isChallenged(Contest contest) const
{
    const Ref<Data_torvel_1on1> waiting = challenge(contest);
    return waiting && isOwnClub(waiting->club_2_id, waiting->club_2_db);
}

bool Torvel1on1State::mayCancel(Contest contest) const
{
    if (!arrangement(contest))
        return queueEntry(contest);
    const Ref<Data_torvel_1on1> waiting = challenge(contest);
    return waiting && isOwnClub(waiting->club_1_id, waiting->club_1_db);
}
