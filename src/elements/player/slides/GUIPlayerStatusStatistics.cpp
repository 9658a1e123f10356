#include "elements/player/slides/GUIPlayerStatusStatistics.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Mapping.h"
#include "game/rules/ServerDay.h"
#include "look/controls/GUIChart.h"
#include "look/controls/GUICheckBoxStatistic.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

constexpr int Weeks = 15;
constexpr Literal Experience = u"experience";
constexpr Literal Strength = u"strength";
// Puts the strength on a scale of 100, like all other values.
constexpr int StrengthFactor = 10;

// Returns a time on the Monday of this week. The week begins on Sunday, when that Monday is still to come.
qint64 mondayOfThisWeek()
{
    const QDate today = ServerDay::at(RemoteServiceTime::getInstance()->getTime());
    return ServerDay::noonOf(today.addDays(1 - today.dayOfWeek() % 7));
}

} // namespace

double GUIPlayerStatusStatistics::Series::valueOf(const Data& record) const
{
    return record.get(sColumn).toNumber() * nFactor;
}

void GUIPlayerStatusStatistics::build()
{
    constexpr double ChartShare = 0.6, BelowChart = 16;
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(_sTitleId);
    const double h = infoContTop()->getContainerHeight();
    buildChart(h * ChartShare);
    buildBoxes(std::floor(h * ChartShare + BelowChart));
}

void GUIPlayerStatusStatistics::buildChart(double nHeight)
{
    constexpr double Side = 32, Top = 12, ColumnLabels = 24;
    constexpr int Highest = 100, Step = 25, WeekLabels = 3;
    _chart = make<GUIChart>(infoContTop()->getContainer());
    // A column for each week and one for today, and a row for each value from 0 on.
    _chart->styleGUIChart()->numColumns = Weeks + 1;
    _chart->styleGUIChart()->numRows = Highest + 1;
    _chart->setSize(infoContTop()->getContainerWidth() - 2 * Side, std::floor(nHeight - Top - ColumnLabels));
    _chart->move(Side, Top);

    QStringList columns(Weeks + 1), rows(Highest + 1), strengths(Highest + 1);
    columns[Weeks] = GLocale::getLang(u"label_today"_s);
    for (int nColumn = Weeks - WeekLabels; nColumn > 0; nColumn -= WeekLabels)
        columns[nColumn] = Conversion::stampToDateString(
            mondayOfThisWeek() - Conversion::weeksTo_SEC(Weeks - 1 - nColumn), !Conversion::WithYear);
    for (int nRow = Step; nRow <= Highest; nRow += Step) {
        rows[nRow] = QString::number(nRow);
        strengths[nRow] = Conversion::number(double(nRow) / StrengthFactor);
    }
    _chart->setColumns(columns);
    _chart->setRows(rows, strengths);
    // The labels of the strength stand at the right, and only while its series is shown.
    constexpr bool ShowStrengths = true;
    _chart->showHideAditionalLabels(!ShowStrengths);
}

void GUIPlayerStatusStatistics::buildBoxes(double y)
{
    constexpr double Side = 30, Gap = 12;
    constexpr int Columns = 3;
    const double nBox = boxSize();
    const double nColumn = std::floor((infoContTop()->getContainerWidth() - 2 * Side) / Columns);
    for (const Series& series : _series) {
        const auto box = make<GUICheckBoxStatistic>(infoContTop()->getContainer());
        box->name(series.sName);
        box->styleGUICheckBoxStatistic()->colorGradHighlight.aColor = {series.nColor, series.nColor};
        box->styleGUICheckBox()->styleGUITextLabel->nIdFormat = StyleGUIText::STD_S;
        box->setSize(nBox, nBox);
        box->move(Side + series.nPlace % Columns * nColumn, y + series.nPlace / Columns * (nBox + Gap));
        box->setLocaLabel(series.sLocaId);
        box->fitLabel(nColumn - 2);
        box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPlayerStatusStatistics::onBox});
        _boxes.push_back(box);
    }
}

void GUIPlayerStatusStatistics::update()
{
    _chart->reset();
    _read.start([player = vDataPlayer()] { return PlayerGateway::weeks(*player, Weeks); },
                {this, &GUIPlayerStatusStatistics::onWeeks}, {}, _sLoadingId);
}

void GUIPlayerStatusStatistics::onWeeks(const Ref<DataVect>& records)
{
    // The newest week comes first. In the chart it stands at the right, beside the values of today.
    const auto weeks = records->getElements<Data_stats_player>();
    for (std::size_t i = 0; i < _series.size(); ++i) {
        const Series& series = _series[i];
        ChartData data{.sChartName = series.sName, .colorFill = series.nColor};
        data.vectPositions.resize(Weeks + 1);
        const auto put = [&](int nColumn, double nValue) {
            data.vectPositions[std::size_t(nColumn)] = IndexPair{quint32(nColumn), qint64(nValue)};
        };
        put(Weeks, series.valueOf(*vDataPlayer()));
        for (int nAgo = 0; nAgo < std::min(Weeks, int(weeks.size())); ++nAgo)
            put(Weeks - 1 - nAgo, series.valueOf(*weeks[nAgo]));
        constexpr bool Show = true;
        _chart->addChart(data, !Show);
        if (!_bHasChosen)
            _boxes[i]->select(bIsShownAtFirst(series));
        showSeries(series, _boxes[i]->bIsSelected());
    }
}

void GUIPlayerStatusStatistics::showSeries(const Series& series, bool bShow)
{
    _chart->showHideChart(series.sName, bShow);
}

void GUIPlayerStatusStatistics::onBox(const ElementMouseEvent& event)
{
    // A tap while the chart is still being read is no choice yet: the player can't know what he chooses.
    if (!_read.isRunning())
        _bHasChosen = true;
    const auto i = std::size_t(std::ranges::find(_boxes, event.element()) - _boxes.begin());
    showSeries(_series[i], _boxes[i]->bIsSelected());
}

// A series is given by its name, label, colour and column, and the place of its box.
GUIPlayerStatusStatisticSkills::GUIPlayerStatusStatisticSkills(Sprite* spParent)
    : GUIPlayerStatusStatistics(
          spParent, u"label_statskill", u"stats_skills",
          {{Experience, u"label_xp", StyleGUICheckBoxStatistic::colorExperience, u"prop_experience", 5},
           {u"keeping", u"label_keeping", StyleGUICheckBoxStatistic::colorKeeper, u"prop_kep", 0},
           {u"tackling", u"label_tackling", StyleGUICheckBoxStatistic::colorTackling, u"prop_def", 1},
           {u"playmaking", u"label_playmaking", StyleGUICheckBoxStatistic::colorPlaymaking, u"prop_mid", 2},
           {u"wingplay", u"label_wingplay", StyleGUICheckBoxStatistic::colorWingplay, u"prop_wng", 4},
           {u"scoring", u"label_scoring", StyleGUICheckBoxStatistic::colorScoring, u"prop_off", 3}})
{}

bool GUIPlayerStatusStatisticSkills::bIsShownAtFirst(const Series& series) const
{
    constexpr int Best = 2;
    const double nValue = series.valueOf(*vDataPlayer());
    // Experience is no skill. Of skills with equal values the first ones in the list count as better.
    const auto isBetter = [&](const Series& other) {
        const double nOther = other.valueOf(*vDataPlayer());
        return other.sName != Experience && (nOther > nValue || (nOther == nValue && &other < &series));
    };
    return series.sName != Experience && std::ranges::count_if(this->series(), isBetter) < Best;
}

GUIPlayerStatusStatisticCondition::GUIPlayerStatusStatisticCondition(Sprite* spParent)
    : GUIPlayerStatusStatistics(
          spParent, u"label_statcondition", u"stats_condition",
          {{u"stamina", u"label_endurance", Mapping::mapPlayerPropToColor(u"prop_stamina"_s), u"prop_stamina", 0},
           {u"form", u"label_mental", Mapping::mapPlayerPropToColor(u"prop_form"_s), u"prop_form", 1},
           {u"freshness", u"label_energy", Mapping::mapPlayerPropToColor(u"prop_freshness"_s), u"prop_freshness", 2},
           {Strength, u"label_strength", Mapping::mapPlayerPropToColor(Strength), Strength, 3, StrengthFactor}})
{}

void GUIPlayerStatusStatisticCondition::showSeries(const Series& series, bool bShow)
{
    GUIPlayerStatusStatistics::showSeries(series, bShow);
    if (series.sName == Strength)
        chart()->showHideAditionalLabels(bShow);
}
