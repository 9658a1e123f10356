/*
 * Fills three slides about a league: what its places bring, the goals of its clubs, and its best
 * scorers. Each build() creates its table through buildList(), and getData() leads to the rows.
 * The first slide works its rows out at once from the league structure, while the other two read
 * them and finish in endLoading(). The scorers take two rounds, first the ids and then one call
 * for each footballer, and the table is filled only when no call is running any more.
 */
#include "views/games/screens/league/GUILeagueAwardsSlides.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/league/GUILeaguePrizes.h"
#include "game/gateway/LeagueGateway.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataLeague.h"
#include "game/records/DataPlayer.h"
#include "game/rules/LeagueStructure.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "views/games/screens/league/GUIDataGridCell_TopScorer.h"

static constexpr double RowHeight = 26, PrizesHeight = 124;

void GUILeagueAwardsSlide::buildList(const QString& sLocaTitle, double nRowHeight, double nBelow)
{
    constexpr double Margin = 12, Title = 32;
    makeText(getContent(), {Margin, 0, _width - 2 * Margin, Title}, greyBoldText(), sLocaTitle);

    _list = make<GUI_KQ_DataGrid>(getContent());
    _list->styleGUIDataGrid()->bIsSelectable = false;
    _list->styleGUIDataGrid()->bIsSortable = false;
    _list->styleGUIDataGrid()->bHasScrollPane = true;
    _list->styleGUIDataGrid()->nCellHeight = nRowHeight;
    // nBelow keeps a strip free under the table. In a slide 300 high the table gets 300 - 32 - 12
    // = 256, or 132 when 124 are kept for the prizes.
    _list->setSize(_width - 2 * Margin, _height - Title - Margin - nBelow);
    _list->move(Margin, Title);
}

void GUILeagueAwardsSlide::endLoading()
{
    // The rows are counted, so this must follow the filling of the list. An answer without rows
    // leads to the note for an empty list.
    if (_list->getNumOfRows() == 0)
        _read.showEmpty();
    else
        _read.showContent();
}

// The places that lead up or down, and the prizes

void GUILeagueAwardsPricesSlide::build()
{
    buildList(u"label_league_rewards"_s, RowHeight, PrizesHeight);
    _list->addColumn(u"place"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    _list->addColumn(u"value"_s, 0.8, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
}

// Returns the language key for what the season brings the clubs of a zone. CLIMBER and RELEGATE lead to play-offs.
static QString meaningOf(LeagueZone::Kind kind, int nLayer)
{
    // Above layer 1 there is nothing to rise to, so its winner is the champion.
    if (kind == LeagueZone::WINNER)
        return nLayer == 1 ? u"label_league_champion"_s : u"label_league_up"_s;
    if (kind == LeagueZone::CLIMBER)
        return u"label_playoffsup"_s;
    // Every kind not tested before ends as going down, so the caller must leave out NONE first.
    return kind == LeagueZone::RELEGATE ? u"label_playoffsdown"_s : u"label_league_down"_s;
}

void GUILeagueAwardsPricesSlide::getData(const LeagueId& league)
{
    // Nobody goes down from the lowest layer.
    const bool bLowest = league.nLayer == LeagueStructure::getLowestLayer(league.sCcode);
    // The rows are added without emptying the list, so a second call would double them.
    for (const LeagueZone& zone : LeagueStructure::zonesOf(league.nLayer)) {
        const bool bDown = zone.kind == LeagueZone::RELEGATE || zone.kind == LeagueZone::LOSER;
        if (zone.kind == LeagueZone::NONE || (bDown && bLowest))
            continue;
        // nFirst counts from 0, the shown places from 1. A zone with nFirst 9 and nCount 3 gives
        // 10 - 12, and one with nFirst 0 and nCount 1 just 1.
        const QString sPlaces = zone.nCount == 1 ? QString::number(zone.nFirst + 1)
                                                 : u"%1 - %2"_s.arg(zone.nFirst + 1).arg(zone.nFirst + zone.nCount);
        _list->addRow(Value::record(
            {{u"place"_s, sPlaces}, {u"value"_s, GLocale::getLang(meaningOf(zone.kind, league.nLayer))}}));
    }
    showPrizes(league.nLayer);
}

void GUILeagueAwardsPricesSlide::showPrizes(int nLayer)
{
    const double nSeason = GUILeaguePrizes::amountOf(u"mon_champ_bonus"_s, nLayer),
                 nRise = GUILeaguePrizes::amountOf(u"mon_asc_bonus"_s, nLayer),
                 nExperience = GUILeaguePrizes::amountOf(u"xp_champ_bonus"_s, nLayer);
    QList<GUILeaguePrizes::Prize> prizes;
    // Each amount that is not above 0 is left out, so a layer shows only the prizes it really has.
    if (nSeason > 0)
        prizes.append({GLocale::getLang(u"label_seasonbonus"_s), Conversion::currency(nSeason)});
    if (nRise > 0)
        prizes.append({GLocale::getLang(u"label_climbbonus"_s), Conversion::currency(nRise)});
    if (nExperience > 0)
        prizes.append({GLocale::getLang(u"label_xpbonus"_s),
                       GLocale::getLang(u"label_perplayer_value"_s, Value::record({{u"0"_s, nExperience}}))});
    // Without any prize no panel is made, and the strip below the table stays free.
    if (prizes.isEmpty())
        return;
    constexpr double Margin = 12;
    constexpr int Champion = 1;
    const auto panel = make<GUILeaguePrizes>(getContent());
    // The panel fills the strip that buildList() left free: it begins 124 above the lower edge and
    // is 112 high, which leaves a margin of 12.
    panel->setSize(_width - 2 * Margin, PrizesHeight - Margin);
    panel->move(Margin, _height - PrizesHeight);
    panel->setData(Champion, prizes);
}

// Goals by team

void GUILeagueAwardsGoalGetterSlide::build()
{
    buildList(u"label_goalgetters"_s, RowHeight);
    _list->addColumn(u"place"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    _list->addColumn(u"club"_s, 0.6, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    _list->addColumn(u"goals"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
}

void GUILeagueAwardsGoalGetterSlide::getData(const LeagueId& league)
{
    // The lambda holds a copy of the league, so it can run after the caller's reference has gone.
    _read.start([=] { return LeagueGateway::clubs(league); }, {this, &GUILeagueAwardsGoalGetterSlide::onClubs});
}

void GUILeagueAwardsGoalGetterSlide::onClubs(const Ref<DataVect>& rows)
{
    QList<Ref<Data_league>> clubs = rows->getElements<Data_league>();
    // The most goals come first, and clubs with equal goals keep the order of the answer. They do
    // not share a place: 30, 25 and 25 goals give the places 1, 2 and 3.
    std::ranges::stable_sort(clubs, std::greater(), [](const Ref<Data_league>& club) { return club->goals_shot; });
    refill(_list, [&] {
        for (qsizetype i = 0; i < clubs.size(); ++i)
            _list->addRow(Value::record({{u"place"_s, QString::number(i + 1)},
                                         {u"club"_s, clubs[i]->club_name},
                                         {u"goals"_s, QString::number(clubs[i]->goals_shot)},
                                         {u"data"_s, clubs[i]}}));
    });
    endLoading();
}

// Goals by player

void GUILeagueAwardsTopScorerSlide::build()
{
    constexpr double FaceHeight = 72;
    buildList(u"label_topscorers"_s, FaceHeight);
    _list->addColumn(u"player"_s, 0.8, classOf<GUIDataGridCell_TopScorer>());
    _list->addColumn(u"goals"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
}

void GUILeagueAwardsTopScorerSlide::getData(const LeagueId& league)
{
    // The league is needed again later, for the country code in the calls for the footballers and
    // for another try after a failure.
    _league = league;
    _read.start([=] { return LeagueGateway::bestScorers(league); },
                {this, &GUILeagueAwardsTopScorerSlide::onBestScorers});
}

void GUILeagueAwardsTopScorerSlide::onBestScorers(const Ref<DataVect>& rows)
{
    // The answer has taken the loading note away, but the footballers must still be read.
    _read.showLoading();
    // The slide can be read more than once, so footballers and refusals of an earlier round must
    // not count in this one.
    _players = {};
    _bIsRefused = false;
    // Some calls may be answered at once. The flag keeps the list waiting until all calls have been sent.
    _bIsSending = true;
    // The ids stand under the keys pos1, pos2 and so on, up to the number of call slots. Without a
    // row no call is sent, and the list stays empty.
    if (const auto* best = rows->getElement<Data_best_scorer>())
        for (int nPlace = 1; nPlace <= int(_playerCalls.size()); ++nPlace)
            readPlayer(nPlace, best->oData()[u"pos"_s + QString::number(nPlace)].toUInt());
    _bIsSending = false;
    // If no call was sent, or all were answered at once, no later answer would fill the list. The
    // flag must be cleared before this call, or it would return early too.
    onAnswered();
}

void GUILeagueAwardsTopScorerSlide::readPlayer(int nPlace, qint64 nPlayerId)
{
    // Early in a season fewer than ten have scored.
    if (nPlayerId <= 0)
        return;
    const auto onAnswer = [this, nPlace](const Ref<DataVect>& player) { onPlayer(nPlace, player); };
    // A refusal also counts as an answer, so one missing footballer does not hold back the others.
    // His place stays null.
    const auto onRefusal = [this] {
        _bIsRefused = true;
        onAnswered();
    };
    // Each place has its own slot, so the calls run side by side and can be answered in any order.
    // Places count from 1, slots from 0.
    _playerCalls[nPlace - 1].start(PlayerGateway::player(nPlayerId, _league.sCcode), {this, onAnswer},
                                   toldBy(this, onRefusal));
}

bool GUILeagueAwardsTopScorerSlide::bIsLoading() const
{
    return _bIsSending || std::ranges::any_of(_playerCalls, &PendingRead::isRunning);
}

void GUILeagueAwardsTopScorerSlide::onPlayer(int nPlace, const Ref<DataVect>& rows)
{
    // The footballer is stored by place and not appended, so the order of the answers does not
    // matter. An answer without a player leaves the place null.
    _players[nPlace - 1] = rows->getElement<Data_player>();
    onAnswered();
}

void GUILeagueAwardsTopScorerSlide::onAnswered()
{
    // This runs after each answer, but only the last one gets past. With ten calls the first nine
    // answers return here, so the list is filled once and not row by row.
    if (bIsLoading())
        return;
    refill(_list, [this] {
        // Empty places are skipped, but the others keep their numbers: if the second footballer is
        // missing, the list shows 1, 3, 4.
        for (int nPlace = 1; nPlace <= int(_players.size()); ++nPlace)
            if (const Ref<Data_player>& player = _players[nPlace - 1])
                _list->addRow(Value::record({{u"player"_s, CellTopScorer{.dataPlayer = player,
                                                                         .nPosition = nPlace,
                                                                         .bShowFullName = true,
                                                                         .sClubName = player->v_club_name}},
                                             {u"goals"_s, QString::number(player->goals_league)},
                                             {u"data"_s, player}}));
    });
    endLoading();
    // This must follow endLoading(), which sets the state of the same _read, so that the failure
    // is what remains. The callback starts over with the list of scorers and does not repeat only
    // the refused calls.
    if (_bIsRefused)
        _read.showFailure([this] { getData(_league); });
}
