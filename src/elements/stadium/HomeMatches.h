#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/stadium/TicketPrices.h"
#include "game/news/NewMoney.h"

class Data_match;

// The last home matches of the player's club, in a list for each TicketPrices::Kind. The newest comes first.
class HomeMatches : public Object {
public:
    ~HomeMatches() override;

    // Loads the last nCount matches of each kind, and does so again whenever another match has brought money. Calls
    // back each time that the matches of one kind have come or were refused.
    void load(int nCount, const Callback<>& onAnswer);
    // Whether all kinds have been answered, be it by a refusal.
    bool bIsLoaded() const { return _bIsLoaded; }

    // Returns the matches of a kind; std::nullopt before they have come, and when the server has refused them.
    const std::optional<QList<Ref<Data_match>>>& matches(int nKind) const { return _matches.at(nKind); }

    // Returns how many per cent of the stadium's places were taken.
    static int occupancy(const Data_match& match);

private:
    void read();
    void onFailure(const Ref<DataVect>& reason);
    void onEnd();

    std::array<std::optional<QList<Ref<Data_match>>>, TicketPrices::MATCH_TYPES.size()> _matches;
    std::array<PendingRead, TicketPrices::MATCH_TYPES.size()> _calls;
    int _nCount = 0;
    // How many of the calls are still to be answered.
    int _nAwaited = 0;
    bool _bIsLoaded = false;
    Callback<> _onAnswer;
    NewMoney _newMoney;
    bool _bIsFailureTold = false;
};
