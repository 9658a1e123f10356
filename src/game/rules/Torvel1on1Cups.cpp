#include "game/rules/Torvel1on1Cups.h"

#include "core/loader/AssetTable.h"
#include "core/util/Places.h"
#include "game/records/DataConfig.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1State.h"
#include "game/stores/DataStorage.h"

Value Torvel1on1Cups::allRounds() const
{
    const Ref<Data_v_config_torvel1on1>& config = DataStorage::dataConfigTorvel1on1();
    if (!config)
        return {};
    return _kind == Special ? config->chainRoundsSpecial : config->chainRoundsStandard;
}

int Torvel1on1Cups::count() const { return int(allRounds().values().size()); }
int Torvel1on1Cups::rounds(int nCup) const { return placesFor(allRounds().values().value(nCup).toInt()); }

QString Torvel1on1Cups::trophy(int nCup) const
{
    const Ref<Data_v_torvel1on1> state = Torvel1on1State().row();
    if (!state)
        return {};
    const Value trophies = _kind == Special ? state->chainTrophiesSpecial : state->chainTrophiesStandard;
    const QString sFile = trophies.values().value(nCup)[u"sUrl"_s].toText();
    return AssetsTrophies.path(u"TORVEL1ON1__"_s + sFile.section(u'.', 0, -2).toUpper());
}

QString Torvel1on1Cups::trophyOf(const Data_torvel_1on1_chain& chain)
{
    const Torvel1on1Cups cups(chain.type == Torvel1on1Cups(Special).sType() ? Special : Standard);
    return cups.trophy(cups.indexOf(chain.rounds));
}

int Torvel1on1Cups::indexOf(int nRounds) const
{
    const QList<Value> all = allRounds().values();
    const auto found = std::ranges::find(all, nRounds, &Value::toInt);
    return found == all.end() ? -1 : int(found - all.begin());
}

int Torvel1on1Cups::current() const
{
    const Torvel1on1State state;
    if (state.hasActiveChain(sType())) {
        const int nRunning = indexOf(state.chain()->rounds);
        if (nRunning >= 0)
            return nRunning;
    }
    const int nFirst = state.row() ? state.row()->selected_torvel_1on1_chain_index[sType()].toInt() : 0;
    return std::clamp(nFirst, 0, std::max(0, count() - 1));
}

Value Torvel1on1Cups::costs(int nRound)
{
    const Ref<Data_v_config_torvel1on1>& config = DataStorage::dataConfigTorvel1on1();
    return config ? config->chainCostsPerRound.values().value(nRound) : Value();
}

bool Torvel1on1Cups::needsHandicap(int nRound)
{
    const Ref<Data_v_config_torvel1on1>& config = DataStorage::dataConfigTorvel1on1();
    // The server counts rounds from 1.
    return config && nRound + 1 >= config->chainHandicapRound;
}
