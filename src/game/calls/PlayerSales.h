#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <map>

class Data_player;

// Sells footballers of the own squad. Until a sale is answered, no line-up with the footballer may be saved, whichever
// screen the player has gone to.
class PlayerSales : public EventDispatcher {
public:
    static PlayerSales* getInstance() { return perLogin<PlayerSales>(); }

    // Tells that a sale has begun or ended.
    static constexpr Literal CHANGED = u"playerSalesChanged";

    void sell(const Data_player& player, qint64 nPrice);
    bool isSelling(qint64 nPlayerId) const;
    bool isSellingAnybody() const;

protected:
    void constructed() override;

private:
    void tellChange();
    void onRefused();

    // The sales, by the id of the footballer.
    std::map<qint64, PendingWrite> _sales;
    PendingRead _readAllAnew;
};
