#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "game/gateway/YouthGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/records/ResultOf.h"
#include "game/records/YouthEnums.h"
#include "game/rules/LineUp.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "game/stores/DataStorage.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

YouthFormationEditor::YouthFormationEditor()
{
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventYouthPlayer::TYPE, {this, &YouthFormationEditor::onPlayer});
    news->addEventListener(GameNotificationEventYouthConfig::TYPE, {this, &YouthFormationEditor::onConfig});
    news->addEventListener(GameNotificationEventCacheControlGetDataYouthPlayers::TYPE,
                           {this, &YouthFormationEditor::onOutdated});
    news->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE, {this, &YouthFormationEditor::onUpgrade});
}

// Reading

void YouthFormationEditor::load()
{
    // The names of the two waits, which only developers see.
    const QString sData = u"DataRequest_youth_formation_screen"_s,
                  sElements = u"ElementsRequest_youth_formation_screen"_s;
    _incoming = {};
    _refusal = nullptr;
    dispatchEvent(Event(LOADING));
    _squadCall.start(YouthGateway::squad(), {this, &YouthFormationEditor::onSquad},
                     toldBy(this, &YouthFormationEditor::onRefused), sData);
    _typesCall.start(YouthGateway::formationTypes(DataStorage::dataClub()->club_db),
                     {this, &YouthFormationEditor::onTypes}, toldBy(this, &YouthFormationEditor::onRefused), sElements);
    _proposalsCall.start(YouthGateway::proposedLineUps(), {this, &YouthFormationEditor::onProposals},
                         toldBy(this, &YouthFormationEditor::onRefused), sData);
}

void YouthFormationEditor::onSquad(const Ref<DataVect>& rows)
{
    const Value value = resultOf(*rows);
    // The server may also refuse by an answer without the academy's rules, which are the "config".
    if (value[u"config"_s].isNone())
        return onRefused(rows);
    _incoming.config = newRecord<Data_v_config_youth>(value[u"config"_s]);
    _incoming.squad = newRecords<Data_youthplayer>(value[u"squad"_s]);
    openWhenComplete();
}

void YouthFormationEditor::onTypes(const Ref<DataVect>& rows)
{
    _incoming.types = rows->getElements<Data_youth_formation_type>();
    openWhenComplete();
}

void YouthFormationEditor::onProposals(const Ref<DataVect>& rows)
{
    _incoming.proposals = newRecords<Data_youth_formation_preset>(resultOf(*rows));
    openWhenComplete();
}

void YouthFormationEditor::onRefused(const Ref<DataVect>& refusal)
{
    _refusal = refusal;
    dispatchEvent(Event(REFUSED));
}

void YouthFormationEditor::openWhenComplete()
{
    if (!_incoming.squad || !_incoming.types || !_incoming.proposals)
        return;
    _academy = std::exchange(_incoming, {});
    // The saved line-up comes with the academy's rules.
    received(*arranged(*_academy.config->youth_formation_preset));
}

// The players

Ref<Data> YouthFormationEditor::playerOf(qint64 nPlayerId) const
{
    const auto found = std::ranges::find(squad(), nPlayerId, [](const auto& player) { return player->youthplayer_id; });
    return found == squad().end() ? nullptr : Ref<Data>(*found);
}

Data_youth_formation_type* YouthFormationEditor::typeOf(const Data& lineUp) const
{
    const qint64 nTypeId = lineUp.get(u"youth_formation_type_id"_s).toUInt();
    const auto found = std::ranges::find(types(), nTypeId, [](const auto& type) { return type->id(); });
    return found == types().end() ? nullptr : found->get();
}

Ref<Data> YouthFormationEditor::arranged(const Data& lineUp, const Data* other) const
{
    const Ref<Data> arranged = lineUp.clone();
    const Data* const type = typeOf(lineUp);
    if (!type)
        return arranged;
    // Collects the footballers of both line-ups, those of the first one before the others.
    QList<Ref<Data_youthplayer>> players;
    const auto collect = [&](const Data& source) {
        for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
            const Ref<Data> player = playerOf(LineUp::playerAt(source, nPlace));
            if (player && !players.contains(player))
                players.append(as<Data_youthplayer>(player));
        }
    };
    collect(lineUp);
    if (other)
        collect(*other);
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        LineUp::put(*arranged, nPlace, 0);
    // Gives each place to the first of them who plays in its position.
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        const QString sPosition = type->get(u"pos%1_slot_type"_s.arg(nPlace)).toText().toLower();
        const auto first = std::ranges::find(players, sPosition, [](const auto& player) { return player->position; });
        if (first == players.end())
            continue;
        LineUp::put(*arranged, nPlace, (*first)->youthplayer_id);
        players.erase(first);
    }
    return arranged;
}

bool YouthFormationEditor::isSameChoice(const Data& a, const Data& b) const
{
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        if (LineUp::playerAt(a, nPlace) != LineUp::playerAt(b, nPlace))
            return false;
    return typeOf(a) == typeOf(b);
}

void YouthFormationEditor::choose(const Data_youth_formation_type& type)
{
    // Footballers who are still moving to a place get there first, since the places change.
    finishEdits();
    // Places for which the new line-up has nobody go to footballers of this one.
    const Ref<Data> before = _lineUp->clone();
    const auto proposal = std::ranges::find(*_academy.proposals, type.id(),
                                            [](const auto& preset) { return preset->youth_formation_type_id; });
    // The line-up that is on its way to the server counts as saved.
    if (const Ref<Data>& saved = _sent ? _sent : _saved; typeOf(*saved) == &type)
        _lineUp = saved->clone();
    else if (proposal != _academy.proposals->end())
        LineUp::takePlayers(*_lineUp, **proposal);
    _lineUp->set(u"youth_formation_type_id"_s, type.id());
    _lineUp = arranged(*_lineUp, before);
    tellChange();
}

void YouthFormationEditor::showTactic(bool bShow)
{
    _bShowsTactic = bShow;
    tellChange();
}

// News

void YouthFormationEditor::onPlayer(const GameNotificationEventYouthPlayer& event)
{
    if (bIsOpen() && UtilsYouthPlayer::updateSquad(*_academy.squad, as<Data_youthplayer>(event.dataPlayer()->clone())))
        tellChange();
}

void YouthFormationEditor::onConfig(const GameNotificationEventYouthConfig& event)
{
    if (!bIsOpen())
        return;
    _academy.config = as<Data_v_config_youth>(event.dataConfigYouth()->clone());
    received(*arranged(*_academy.config->youth_formation_preset));
}

void YouthFormationEditor::onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event)
{
    using Why = KQ_Enum_CacheControlGetDataYouthPlayerActions;
    if (event.data()->isAbout({Why::YOUTHPLAYER_MATCH_UPDATE, Why::YOUTHPLAYER_BUILDING_FINISH,
                               Why::YOUTHPLAYER_FORMATION_CHANGED, Why::YOUTHPLAYER_GOT_RECRUITED}))
        load();
}

void YouthFormationEditor::onUpgrade(const GameNotificationEventClubBuildingUpgrades& event)
{
    // The academy's upgrades come with its rules, and the screen shows them.
    if (event.dataClubBuildingUpgrades()->v_arena_building_category == u"youth")
        load();
}

// Saving

bool YouthFormationEditor::bCanBeSaved() const { return bIsUnsaved() && type() && !LineUp::hasGap(lineUp()); }

void YouthFormationEditor::save()
{
    _sent = _lineUp->clone();
    _saving.start(YouthGateway::saveLineUp(*_sent, type()->type), {this, &YouthFormationEditor::onSaved},
                  {this, &YouthFormationEditor::onNotSaved}, u"SrvCmd_processData_youth_formation_selection"_s);
    tellChange();
}

void YouthFormationEditor::onSaved()
{
    _saved = std::exchange(_sent, nullptr);
    tellChange();
    dispatchEvent(Event(SAVED));
}

void YouthFormationEditor::onNotSaved()
{
    _sent = nullptr;
    tellChange();
    dispatchEvent(Event(NOT_SAVED));
}
