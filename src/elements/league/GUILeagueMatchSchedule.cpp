#include "elements/league/GUILeagueMatchSchedule.h"

#include "core/datas/DataVect.h"
#include "core/datas/SameRecord.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "elements/league/GUIInfoMatchDay.h"
#include "game/gateway/LeagueGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataMatch.h"

void GUILeagueMatchSchedule::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding = Rounding(0, 0, 0, 0);
    constexpr double Alpha = 0.2;
    styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    if (Settings::ALPHA_ON())
        styleGUI_KQ_Content()->colorGradDescrBG.aAlpha = {Alpha};
}

void GUILeagueMatchSchedule::build()
{
    GUI_KQ_Content::build();
    _scrollPane = make<GUIBlittedScrollPane>(getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = int(_nEdge);
    _scrollPane->setSize(getContainerWidth(), getContainerHeight());
    // After each match day the server tells that the matches read before are out of date.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                        {this, &GUILeagueMatchSchedule::onOutdated});
}

void GUILeagueMatchSchedule::onOutdated()
{
    if (_league.isSet())
        getData(_league);
}

Ref<RPCRequest> GUILeagueMatchSchedule::request(const LeagueId& league) const { return LeagueGateway::matches(league); }

void GUILeagueMatchSchedule::getData(const LeagueId& league)
{
    // The matches of another league would stand under the new heading until these have come.
    if (_league != league)
        removeDays();
    _league = league;
    _read.start([=, this] { return request(league); }, {this, &GUILeagueMatchSchedule::onMatches}, {}, sLoading());
}

void GUILeagueMatchSchedule::removeDays()
{
    _matches.clear();
    for (const Ref<GUIInfoMatchDay>& day : std::exchange(_days, {}))
        day->destroy();
}

void GUILeagueMatchSchedule::onMatches(const Ref<DataVect>& rows)
{
    QList<Ref<Data_v_match_master>> matches;
    for (const Ref<Data>& row : rows->vectData())
        if (auto* match = as<Data_v_match_master>(row))
            matches.append(match);
    // A list that the player has scrolled stays where it is.
    const bool bScrolls = _days.empty() || _scrollPane->getScrollContentY() == _nScrolledTo;
    // If the matches are the same, the days are not built anew: a tap that has just begun would be lost.
    if (!std::ranges::equal(matches, _matches, [](const auto& a, const auto& b) { return sameRecord(a, b); }))
        removeDays();
    _matches = matches;
    if (matches.isEmpty())
        return _read.showEmpty();
    const std::optional<double> yNext = showDays();
    _scrollPane->update();
    if (bScrolls)
        scrollToDay(yNext);
}

std::optional<double> GUILeagueMatchSchedule::showDays()
{
    constexpr int PerDay = GUIInfoMatchDay::Matches;
    double y = _nEdge;
    std::optional<double> yNext;
    for (int nFirst = 0, nDay = 0; nFirst < _matches.size(); nFirst += PerDay, ++nDay) {
        const bool bIsBuilt = nDay < int(_days.size());
        if (!bIsBuilt)
            addDay(y);
        const Ref<GUIInfoMatchDay>& day = _days[std::size_t(nDay)];
        day->setData(nDay + 1, _matches.mid(nFirst, PerDay), _league);
        const bool bIsNext = !yNext && !_matches[nFirst]->played;
        day->bIsActive(bIsNext);
        if (bIsNext)
            yNext = y;
        y += day->height() + _nGap;
    }
    return yNext;
}

void GUILeagueMatchSchedule::addDay(double y)
{
    _days.push_back(make<GUIInfoMatchDay>(_scrollPane->getContainer()));
    _days.back()->setSize(_scrollPane->getContainerWidth() - 2 * _nEdge);
    _days.back()->move(_nEdge, y, Rounded);
}

void GUILeagueMatchSchedule::scrollToDay(std::optional<double> yNext)
{
    const double nEnd = _scrollPane->getScrollHeight() - _scrollPane->getVisibleHeight();
    // The place of the content: 0 at its start, and below 0 further down.
    double nScroll = -nEnd;
    if (yNext) {
        const double nStep = _days.front()->height() + _nGap;
        nScroll = _nEdge - (bShowsDayBefore() ? std::max(*yNext - nStep, _nEdge) : *yNext);
    }
    _scrollPane->scrollVertically(std::clamp(nScroll, -std::max(nEnd, 0.0), 0.0));
    _nScrolledTo = _scrollPane->getScrollContentY();
}
