#include "views/games/screens/schedule/MatchReports.h"

#include "core/datas/DataVect.h"
#include "game/gateway/LineUpGateway.h"
#include "game/gateway/MatchGateway.h"
#include "game/gateway/YouthGateway.h"
#include "game/match/MatchFollow.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeStateEvent.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/rules/LineUp.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsMatches.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "runtime/time/Tween.h"

bool MatchReport::isWithoutManagers() const
{
    return std::ranges::all_of(clubs, [](const Ref<Data_club>& club) { return club && club->is_dummy; });
}

MatchReports::MatchReports(bool bIsUser) : _bIsUser(bIsUser), _follow(make<MatchFollow>()) {}

void MatchReports::constructed()
{
    EventDispatcher::constructed();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatchReport::TYPE,
                                                        {this, &MatchReports::onNews});
    using Time = MatchTimeStateEvent;
    _follow->onClock({Time::FUTURE, Time::PRE_KICKOFF, Time::STARTED, Time::END}, {this, &MatchReports::onPhase});
}

void MatchReports::requestBasics()
{
    const OnRefusal onRefusal = untold(this, &MatchReports::countBasics);
    // An answer may come inside start(), so the number of answers is set before the first call.
    _nAwaited = _bIsUser ? 3 : 1;
    _youthTypesCall.start(YouthGateway::formationTypes(), {this, &MatchReports::onYouthTypes}, onRefusal);
    if (!_bIsUser)
        return;
    _presetsCall.start(LineUpGateway::presets(), {this, &MatchReports::onPresets}, onRefusal);
    _influencesCall.start(LineUpGateway::influences(), {this, &MatchReports::onInfluences}, onRefusal);
}

void MatchReports::onPresets(const Ref<DataVect>& rows)
{
    _presets = rows->getElements<Data_formation_preset>();
    countBasics();
}

void MatchReports::onYouthTypes(const Ref<DataVect>& rows)
{
    _youthTypes = rows->getElements<Data_youth_formation_type>();
    countBasics();
}

void MatchReports::onInfluences(const Ref<DataVect>& rows)
{
    _influences = rows->getElement<Data_v_match_influence>();
    countBasics();
}

void MatchReports::countBasics()
{
    if (--_nAwaited == 0)
        readReport();
}

void MatchReports::load(const Ref<Data_v_match_master>& match)
{
    constexpr double MostSeconds = 3;
    _reportCall.drop();
    _wanted = match;
    requestBasics();
    // If the answers to requestBasics() hang, which may last a minute, the report is read without them. It tells most
    // of the match all the same.
    if (_nAwaited > 0)
        delayedCall(MostSeconds, {this, &MatchReports::readReport});
}

void MatchReports::readReport()
{
    cancelDelayedCall({this, &MatchReports::readReport});
    requestReport(toldBy(this, &MatchReports::onRefused));
}

void MatchReports::requestReport(const OnRefusal& onRefusal)
{
    if (const auto* match = as<Data_match>(_wanted))
        return _reportCall.start(MatchGateway::report(match->match_id), {this, &MatchReports::onReport}, onRefusal,
                                 u"GetMatchReport"_s);
    // Both clubs of a youth match are in the database of the club whose schedule this is.
    _sYouthDb = (_bIsUser ? DataStorage::dataClub() : DataStorageOpponent::dataClub())->club_db;
    _reportCall.start(YouthGateway::matchReport(as<Data_youthmatch>(_wanted)->youthmatch_id, _sYouthDb),
                      {this, &MatchReports::onYouthReview}, onRefusal, u"GetYouthMatchReport"_s);
}

void MatchReports::onNoReport()
{
    _report = {.match = _wanted};
    // Follows the match, since there may be a report from the kick-off on.
    follow();
    dispatchEvent(Event(NO_REPORT));
}

void MatchReports::onRefused()
{
    onNoReport();
    dispatchEvent(Event(REFUSED));
}

// The first team

void MatchReports::onReport(const Ref<DataVect>& rows)
{
    if (const auto* report = rows->getElement<Data_v_match_report>())
        setReport(*report);
    else
        onNoReport();
}

void MatchReports::onNews(const GameNotificationEventMatchReport& event)
{
    const Data_match* match = _report.regularMatch();
    // While another match is being loaded, news of the last one come too late.
    if (match && _wanted == _report.match && event.data()->match[u"match_id"_s].toUInt() == match->match_id)
        setReport(*event.data());
}

void MatchReports::setReport(const Data_v_match_report& row)
{
    constexpr bool Home = true;
    // Updates the match's record, which all who show the match share.
    if (row.match.isRecord())
        Data::getInstance(Data_match::DATA_ID, row.match);
    _report = {.match = _wanted,
               .sides = {sideOf(row, Home), sideOf(row, !Home)},
               .keyEvents = row.key_events,
               .torvel1on1 = row.torvel1on1,
               .clubs = {row.club_home, row.club_away}};
    follow();
    dispatchEvent(Event(LOADED));
}

void MatchReports::follow()
{
    const Ref<Data_match> match = as<Data_match>(_wanted);
    const bool bGoesOn = match && !match->played && !match->v_is_bye;
    const Ref<MatchObserver> observer = bGoesOn ? MatchObserverHandler::follow(match) : nullptr;
    if (_follow->observer() != observer)
        _follow->observer(observer);
}

// Reads the report again when the match enters another phase, since there is more to tell then: who plays, or what has
// happened. Waits a little, because the server's clock may be behind.
void MatchReports::onPhase(const MatchTimeStateEvent& event)
{
    constexpr double UntilTold = 3;
    // The clock also tells its phase to everybody who begins to listen.
    const bool bIsNewPhase = event.oData.updateType != MatchUpdate::Ignore;
    if (bIsNewPhase)
        delayedCall(UntilTold, {this, &MatchReports::refresh});
}

void MatchReports::refresh()
{
    // Leaves a report alone that is on its way: it is new as well. Another read would drop it, and the player would not
    // hear of a refusal.
    if (_wanted != _report.match || _nAwaited > 0 || _reportCall.isRunning())
        return;
    MatchGateway::forgetReports();
    // After a refusal the report that is shown stays.
    requestReport(untold());
}

MatchSide MatchReports::sideOf(const Data_v_match_report& row, bool bIsHome) const
{
    const Ref<Data_match> match = as<Data_match>(_wanted);
    MatchSide side = {.match = match,
                      .bIsHome = bIsHome,
                      .bIsUser = _bIsUser && UtilsMatches::getUserPosAtMatch(*match) == (bIsHome ? 1 : 2),
                      .formation = bIsHome ? row.formation_home : row.formation_away};
    for (const Ref<Data>& player : bIsHome ? row.player_home : row.player_away) {
        if (const Ref<Data_v_player_master> known = as<Data_v_player_master>(player))
            side.players.append(known);
        else if (const Ref<Data_transfer_history> departed = as<Data_transfer_history>(player))
            side.departed.append(departed);
    }
    if (side.bIsUser) {
        side.influences = _influences;
        if (!side.formation && !match->played)
            takePreset(side);
    }
    if (side.formation)
        side.formationType = ConstantDataStorage::dataVectFormationTypes()->getElementById<Data_formation_type>(
            side.formation->formation_type_id);
    return side;
}

// Gives the own side the preset with which it will play unless the player saves a line-up for the match.
void MatchReports::takePreset(MatchSide& side) const
{
    const Data_formation_preset* preset = LineUp::presetFor(_presets, *side.match);
    if (!preset)
        return;
    side.formation = Data_formation_base::createFormationFromPreset(preset);
    for (const Ref<Data_player>& player : DataStorage::dataVectPlayer()->getElements<Data_player>())
        side.players.append(player);
}

// The youth team

void MatchReports::onYouthReview(const Ref<DataVect>& rows)
{
    const Ref<Data_youthmatch> match = as<Data_youthmatch>(_wanted);
    const std::array<qint64, 2> clubIds = {match->club_1_id, match->club_2_id};
    const auto place = [&](qint64 nClubId) { return nClubId == clubIds[0] ? 0 : 1; };
    _report = {.match = _wanted};
    for (const Ref<Data_club>& club : rows->getElements<Data_club>())
        _report.clubs[place(club->club_id)] = club;
    for (const Ref<Data_youthplayer>& player : rows->getElements<Data_youthplayer>())
        _report.youthSides[place(player->club_id)].players.append(player);
    for (const Ref<Data_youth_formation_base>& formation : rows->getElements<Data_youth_formation_base>())
        _report.youthSides[place(formation->club_id)].formation = formation;
    for (int nSide = 0; nSide < 2; ++nSide) {
        YouthSide& side = _report.youthSides[nSide];
        side.match = match;
        side.bIsUser = isOwnClub(clubIds[nSide], _sYouthDb);
        if (side.formation)
            side.formationType = youthType(side.formation->youth_formation_type_id);
    }
    follow();
    dispatchEvent(Event(LOADED));
}

Ref<Data_youth_formation_type> MatchReports::youthType(qint64 nId) const
{
    for (const Ref<Data_youth_formation_type>& type : _youthTypes)
        if (qint64(type->youth_formation_type_id) == nId)
            return type;
    return nullptr;
}
