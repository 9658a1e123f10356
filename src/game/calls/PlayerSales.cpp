#include "game/calls/PlayerSales.h"

#include "core/remoteservice/ReadAnew.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataPlayer.h"
#include "runtime/base/ResetSingles.h"

void PlayerSales::constructed() { endsWithReset(this); }

void PlayerSales::sell(const Data_player& player, qint64 nPrice)
{
    PendingWrite& sale = _sales[player.player_id];
    if (sale.isRunning())
        return;
    sale.start(PlayerGateway::sell(player, nPrice), {this, &PlayerSales::tellChange}, {this, &PlayerSales::onRefused},
               u"player_decision"_s);
    tellChange();
}

bool PlayerSales::isSelling(qint64 nPlayerId) const
{
    const auto sale = _sales.find(nPlayerId);
    return sale != _sales.end() && sale->second.isRunning();
}

bool PlayerSales::isSellingAnybody() const
{
    return std::ranges::any_of(_sales, [](const auto& sale) { return sale.second.isRunning(); });
}

void PlayerSales::tellChange() { dispatchEvent(Event(CHANGED)); }

// Reads the squad anew: what the player has seen no longer holds, such as the footballer's value.
void PlayerSales::onRefused()
{
    _readAllAnew.start(readAllAnew(), {this, [] {}}, untold());
    tellChange();
}
