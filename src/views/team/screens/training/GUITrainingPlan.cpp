#include "views/team/screens/training/GUITrainingPlan.h"

#include "core/events/GameDataEvent.h"
#include "core/pools/SpritePool.h"
#include "core/timer/GameTimer.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "views/team/screens/training/GUITrainingDay.h"
#include "views/team/screens/training/GUITrainingFreeUserOverlay.h"
#include "views/team/screens/training/GUITrainingSession.h"
#include "views/team/screens/training/GUITrainingTimeline.h"
#include "views/team/screens/training/GUITrainingplanTile.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/boost/GUIBoostParticleAnimator.h"

static constexpr double Left = 6, Top = 8;

GUITrainingPlan::GUITrainingPlan(Sprite* spParent, const Ref<TrainingPlanner>& planner)
    : GUIInfoContainer(spParent),
      _planner(planner)
{}

void GUITrainingPlan::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingPlan::build()
{
    constexpr quint32 ThreeMinutes = 180'000;
    GUIInfoContainer::build();
    KQSprite* const box = getContainer();
    const double x = Left + GUITrainingTimeline::WIDTH - GUITrainingUtils::THICKNESS_OUTLINE;
    _scrollPane = make<GUIBlittedScrollPane>(box);
    StyleGUIBlittedScrollPane& style = *_scrollPane->styleGUIBlittedScrollPane();
    style.bScrollHorizontally = true;
    style.bScrollVertically = false;
    style.bMobileUsage = true;
    _scrollPane->setSize(GUITrainingUtils::columnsWidth(TrainingPlanner::nEditableDays()), GUITrainingDay::HEIGHT);
    _scrollPane->move(x, Top);
    _spBlocked = SpritePool::getSprite(box);
    _spBlocked->x(x + _scrollPane->width() - GUITrainingUtils::THICKNESS_OUTLINE);
    _spBlocked->y(Top);
    _timeline = make<GUITrainingTimeline>(box);
    _timeline->setSize(GUITrainingTimeline::WIDTH, GUITrainingDay::HEIGHT);
    _timeline->move(Left, Top);

    _planner->addEventListener(TrainingPlanner::PLAN, {this, &GUITrainingPlan::onPlan});
    _planner->addEventListener(TrainingPlanner::DAY, {this, &GUITrainingPlan::onDayChanged});
    _planner->addEventListener(TrainingPlanner::SELECTED, {this, &GUITrainingPlan::showSelection});
    _planner->addEventListener(TrainingPlanner::BOOSTED, {this, &GUITrainingPlan::onBoosted});
    GameTimer::getInstance()->addCallback({this, &GUITrainingPlan::followTime}, ThreeMinutes);
    onPlan();
}

void GUITrainingPlan::addColumns(KQSprite* parent, int nColumns, std::vector<Ref<GUITrainingDay>>& columns)
{
    for (int i = int(columns.size()); i < nColumns; ++i) {
        const auto column = make<GUITrainingDay>(parent, _planner, i);
        column->setSize(GUITrainingUtils::TILE_WIDTH, GUITrainingDay::HEIGHT);
        column->move(i * (GUITrainingUtils::TILE_WIDTH - GUITrainingUtils::THICKNESS_OUTLINE), 0);
        columns.push_back(column);
    }
    for (int i = 0; i < int(columns.size()); ++i)
        columns[i]->bIsVisible(i < nColumns);
}

void GUITrainingPlan::onPlan()
{
    constexpr bool Enabled = true, Blurred = true, ScrollToBottom = true;
    if (DataStorageTraining::getInstance()->bIsRefused())
        _read.showFailure([this] { _planner->load(TrainingPlanner::ForceUpdate); });
    else if (!_planner->days().isEmpty())
        _read.showContent();
    // Past days are open to everybody. Of the plan's days, the first ones are open: as many as the player can plan. The
    // others are blocked.
    QList<Ref<Data_v_training>> open, blocked;
    int nPlanned = 0;
    for (const Ref<Data_v_training>& day : _planner->days()) {
        const bool bIsPast = day->type == u"history";
        if (!bIsPast)
            ++nPlanned;
        const bool bIsOpen = bIsPast || nPlanned <= TrainingPlanner::nEditableDays();
        (bIsOpen ? open : blocked).append(day);
    }
    addColumns(_scrollPane->getContainer(), int(open.size()), _openColumns);
    const int nBlocked = TrainingPlanner::nBlockedDays();
    addColumns(_spBlocked, nBlocked, _blockedColumns);
    for (int i = 0; i < open.size(); ++i) {
        _openColumns[i]->fillPlan(open[i]);
        _openColumns[i]->setState(_planner->bIsEditable(*open[i]));
    }
    for (int i = 0; i < nBlocked; ++i) {
        if (i < blocked.size())
            _blockedColumns[i]->fillPlan(blocked[i]);
        _blockedColumns[i]->setState(!Enabled, Blurred);
    }
    // When the number of past days has changed, the plan scrolls to its end, where the days are that can be planned.
    // Otherwise it stays where the player has moved it.
    const int nPast = int(open.size() + blocked.size()) - nPlanned;
    const bool bScrollToRight = !open.isEmpty() && std::exchange(_nPast, nPast) != nPast;
    _scrollPane->update(!ScrollToBottom, bScrollToRight, GUITrainingUtils::columnsWidth(int(open.size())));

    if (nBlocked > 0 && !_offer) {
        _offer = make<GUITrainingFreeUserOverlay>(getContainer());
        _offer->setSize(GUITrainingUtils::columnsWidth(nBlocked), GUITrainingDay::HEIGHT);
        _offer->move(_spBlocked->x(), _spBlocked->y());
    }
    if (_offer)
        _offer->bIsVisible(nBlocked > 0);
}

void GUITrainingPlan::onDayChanged(const GameDataEvent& event)
{
    for (const auto* columns : {&_openColumns, &_blockedColumns})
        for (const Ref<GUITrainingDay>& column : *columns)
            if (column->day() == event.data())
                column->fillPlan(column->day());
}

void GUITrainingPlan::showSelection()
{
    for (const Ref<GUITrainingDay>& column : _openColumns)
        column->showSelection();
}

void GUITrainingPlan::onBoosted(const GameDataEvent& event)
{
    for (const Ref<GUITrainingDay>& column : _openColumns) {
        for (const Ref<GUITrainingSession>& session : column->vSessions()) {
            if (session->session() != event.data())
                continue;
            for (const Ref<GUITrainingplanTile>& tile : session->tiles()) {
                const auto sparks = make<GUIBoostParticleAnimator>(_scrollPane->getContainer());
                sparks->setSize(tile->width(), tile->height());
                sparks->move(column->x() + session->x() + tile->x(), column->y() + session->y() + tile->y());
                sparks->startAnimation();
            }
        }
    }
}

void GUITrainingPlan::followTime()
{
    _timeline->followTime();
    for (const Ref<GUITrainingDay>& column : _openColumns)
        column->updateProgress();
}
