#include "views/team/screens/training/report/GUITrainingsReport.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "elements/trainingReport/GUITrainingsReportStatsAndMentor.h"
#include "game/gateway/TrainingGateway.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/HotlinkController.h"
#include "views/team/screens/training/report/GUITrainingsReportList.h"
#include "views/team/screens/training/report/TrainingReportPanels.h"

void GUITrainingsReport::build()
{
    constexpr double Gap = 6, TopHeight = 332, StatsWidth = 330;
    const double nBottom = _height - TopHeight - 2 * Gap, yBottom = TopHeight + Gap;
    _spPanels = SpritePool::getSprite(this);
    const auto place = [](GUIElement* panel, double x, double y, double w, double h) {
        panel->setSize(w, h);
        panel->move(x, y);
    };
    const double nPlanWidth = GUITrainingUtils::TILE_WIDTH;
    _plan = make<GUITrainingsReportTrainingDay>(_spPanels);
    place(_plan, Gap, 0, nPlanWidth + Gap, TopHeight);
    _injury = make<GUITrainingsReportPlayerInfo>(_spPanels);
    place(_injury, Gap, yBottom, nPlanWidth + Gap, nBottom);
    const double xStats = nPlanWidth + 3 * Gap;
    _stats = make<GUITrainingsReportStatsAndMentor>(_spPanels);
    place(_stats, xStats, 0, StatsWidth, TopHeight);
    _stats->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingsReport::onDay});
    _cards = make<GUITrainingsReportCards>(_spPanels);
    place(_cards, xStats, yBottom, StatsWidth, nBottom);

    // Two of the lists stand above, two below.
    const double xLists = xStats + StatsWidth + Gap, nList = std::floor((_width - xLists - 2 * Gap) / 2);
    using List = GUITrainingsReportList;
    for (const List::Kind kind : {List::Skills, List::Strength, List::Talent, List::YouthStrength}) {
        const int n = int(_lists.size());
        const auto list = make<List>(_spPanels, kind);
        place(list, xLists + n % 2 * (nList + Gap), n < 2 ? 0 : yBottom, nList, n < 2 ? TopHeight : nBottom);
        list->addEventListener(List::LEAVES, {this, &GUITrainingsReport::keepDay});
        _lists.append(list);
    }
    _spPanels->visible(false);
}

void GUITrainingsReport::loadData(int nStartDayIndex)
{
    _nStartDayIndex = nStartDayIndex;
    _read.start(&TrainingGateway::reports, {this, &GUITrainingsReport::onReports}, {}, u"get_training_day"_s);
}

void GUITrainingsReport::keepDay()
{
    HotlinkController::getInstance()->addElement(DAY_TO_RETURN_TO, Value::record({{u"nIndex"_s, nDay()}}));
}

int GUITrainingsReport::nDay() const { return _stats->getSelectedIndex(); }

void GUITrainingsReport::onReports(const Ref<DataVect>& rows)
{
    _days = rows->getElements<Data_training_report>();
    if (_days.isEmpty())
        return _read.showEmpty(u"text_no_training_yet"_s);
    // The answer begins with the latest day.
    std::ranges::reverse(_days);
    const int nLast = int(_days.size()) - 1;
    _stats->setDays(_days, _nStartDayIndex >= 0 && _nStartDayIndex <= nLast ? _nStartDayIndex : nLast);
    onDay();
    _spPanels->visible(true);
}

void GUITrainingsReport::onDay()
{
    if (nDay() < 0 || nDay() >= _days.size() || _shown.are(_days.mid(nDay(), 1)))
        return;
    _shown = _days.mid(nDay(), 1);
    const Data_training_report& report = *_days[nDay()];
    const bool bHasPlan = report.v_trainingplan_history.isRecord();
    _plan->bIsVisible(bHasPlan);
    _cards->bIsVisible(bHasPlan);
    if (bHasPlan) {
        const auto history = newRecord<Data_v_trainingplan_history>(report.v_trainingplan_history);
        _plan->setData(*history);
        _cards->setData(*history->cards);
    }
    _stats->setData(report);
    _injury->setData(report.injury_player_id, int(report.injury_days));
    using List = GUITrainingsReportList;
    _lists[List::Skills]->setData(report.v_players_skill_gained, report.v_players);
    _lists[List::Strength]->setData(report.v_players_strength_gained, report.v_players);
    _lists[List::Talent]->setData(report.v_players_talent_gained, report.v_players);
    _lists[List::YouthStrength]->setData(report.v_youth_players_strength_gained, report.v_youthplayers);
}
