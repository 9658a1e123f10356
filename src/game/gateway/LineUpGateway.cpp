#include "game/gateway/LineUpGateway.h"

#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/rules/LineUp.h"
#include "game/stores/DataStorage.h"

static void addPlayers(Value& oParams, const Data& lineUp)
{
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
        oParams.set(u"player%1_id"_s.arg(nPlace), LineUp::playerAt(lineUp, nPlace));
}

Ref<RPCRequest> LineUpGateway::ofMatch(qint64 nMatch)
{
    Value oParams = Value::record({{u"action"_s, u"formation"}, {u"clubId"_s, DataStorage::dataClub()->club_id}});
    if (nMatch > 0)
        oParams.set(u"matchId"_s, nMatch);
    // The answer is not kept: the next match is another one as soon as its deadline is over.
    return readAnew(Remote::getData(u"matches"_s, oParams));
}

Ref<RPCRequest> LineUpGateway::chosenFor(qint64 nMatch)
{
    Value matches = Value::list();
    matches.append(nMatch);
    // A kept answer could be older than what the player has saved since.
    return readAnew(
        Remote::getData(u"formationByMatches"_s,
                        Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id}, {u"match_ids"_s, matches}})));
}

Ref<RPCRequest> LineUpGateway::lineUp(qint64 nLineUp)
{
    return Remote::getElement(Data_formation_base::DATA_ID, nLineUp, DataStorage::dataClub()->club_db);
}

Ref<RPCRequest> LineUpGateway::presets()
{
    return rowsOf(*DataStorage::dataClub(), Data_formation_preset::DATA_ID, Remote::AllRows, u"slot"_s, u"asc"_s);
}

Ref<RPCRequest> LineUpGateway::influences()
{
    return Remote::getElement(Data_v_match_influence::DATA_ID, DataStorage::dataClub()->club_id);
}

Ref<RPCRequest> LineUpGateway::filled(const Data& lineUp, qint64 nMatch, bool bForce)
{
    Value oParams = Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id},
                                   {u"match_id"_s, nMatch},
                                   {u"formation_type_id"_s, lineUp.get(u"formation_type_id"_s)}});
    addPlayers(oParams, lineUp);
    oParams.set(u"force"_s, bForce);
    // A kept answer could name somebody who is injured by now.
    return readAnew(Remote::getData(u"formationFill"_s, oParams));
}

Order LineUpGateway::save(const Data& lineUp, qint64 nMatch, const QList<int>& presetSlots)
{
    Value oParams = Value::record();
    for (const QString& sColumn :
         {u"formation_type_id"_s, u"card_id"_s, u"club_id"_s, u"captain"_s, u"corner"_s, u"freekick"_s, u"penalty"_s,
          u"engagement"_s, u"tactic"_s, u"marking"_s, u"offside_trap"_s})
        oParams.set(sColumn, lineUp.get(sColumn));
    addPlayers(oParams, lineUp);
    if (nMatch > 0)
        oParams.set(u"match_id"_s, nMatch);
    if (!presetSlots.isEmpty()) {
        Value slots = Value::list();
        for (const int nSlot : presetSlots)
            slots.append(nSlot);
        oParams.set(u"preset_slots_ids"_s, slots);
    }
    return {Remote::processData(u"setFormation"_s, u""_s, oParams), Trace::sendAgain()};
}
