#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/stadium/TicketPrices.h"
#include "game/news/NewMoney.h"

class Data_match;

// The last home matches of the player's club, the newest first, by the kinds of TicketPrices.
class HomeMatches : public Object {
public:
    // So many of each kind, and again when another one has brought money. Calls back whenever those of one kind have
    // come.
    void load(int nCount, const Callback<>& onAnswer);

    // Before that they are none, and also where the server has refused them.
    const std::optional<QList<Ref<Data_match>>>& matches(int nKind) const { return _matches.at(nKind); }

    // The spectators, in per cent of the stadium's places.
    static int occupancy(const Data_match& match);

private:
    void read();
    void onFailure(const Ref<DataVect>& reason);

    std::array<std::optional<QList<Ref<Data_match>>>, TicketPrices::MATCH_TYPES.size()> _matches;
    std::array<PendingRead, TicketPrices::MATCH_TYPES.size()> _calls;
    int _nCount = 0;
    Callback<> _onAnswer;
    NewMoney _newMoney;
    bool _bIsFailureTold = false;
};
