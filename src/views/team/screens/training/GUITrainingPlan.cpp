#include "views/team/screens/training/GUITrainingPlan.h"

#include "core/events/GameDataEvent.h"
#include "core/pools/SpritePool.h"
#include "core/timer/GameTimer.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "game/calls/DataStorageTraining.h"
#include "game/calls/TrainingRefusalEvent.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "runtime/display/Stage.h"
#include "runtime/time/Tween.h"
#include "views/team/screens/training/GUITrainingDay.h"
#include "views/team/screens/training/GUITrainingFreeUserOverlay.h"
#include "views/team/screens/training/GUITrainingSession.h"
#include "views/team/screens/training/GUITrainingTimeline.h"
#include "views/team/screens/training/GUITrainingplanTile.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/boost/GUIBoostParticleAnimator.h"

static constexpr double Left = 6, Top = 12;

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
    DataStorageTraining::getInstance()->addEventListener(TrainingRefusalEvent::TYPE,
                                                         {this, &GUITrainingPlan::onRefused});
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
    constexpr bool Blurred = true, ScrollToBottom = true;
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
    // Until the week has come there are as many columns as it will have.
    const bool bHasWeek = !open.isEmpty() || !blocked.isEmpty();
    const int nOpen = bHasWeek ? int(open.size()) : TrainingPlanner::nEditableDays();
    const int nBlocked = TrainingPlanner::nBlockedDays();
    addColumns(_scrollPane->getContainer(), nOpen, _openColumns);
    addColumns(_spBlocked, nBlocked, _blockedColumns);
    fill(_openColumns, open, !Blurred);
    fill(_blockedColumns, blocked, Blurred);
    // When the number of past days has changed, the plan scrolls to its end, where the days are that can be planned.
    // Otherwise it stays where the player has moved it.
    const int nPast = int(open.size() + blocked.size()) - nPlanned;
    const bool bScrollToRight = !open.isEmpty() && std::exchange(_nPast, nPast) != nPast;
    _scrollPane->update(!ScrollToBottom, bScrollToRight, GUITrainingUtils::columnsWidth(nOpen));
    offerPremium(nBlocked);
}

void GUITrainingPlan::fill(const std::vector<Ref<GUITrainingDay>>& columns, const QList<Ref<Data_v_training>>& days,
                           bool bBlurred)
{
    for (int i = 0; i < int(columns.size()); ++i) {
        const Ref<Data_v_training> day = days.value(i);
        if (day)
            columns[i]->fillPlan(day);
        columns[i]->setState(day && !bBlurred && _planner->bIsEditable(*day), bBlurred);
    }
}

// Lays the offer over the days that only members can plan.
void GUITrainingPlan::offerPremium(int nBlocked)
{
    const double w = GUITrainingUtils::columnsWidth(nBlocked);
    if (_offer && nBlocked > 0 && _offer->width() != w)
        std::exchange(_offer, nullptr)->destroy();
    if (nBlocked > 0 && !_offer) {
        _offer = make<GUITrainingFreeUserOverlay>(getContainer());
        _offer->setSize(w, GUITrainingDay::HEIGHT);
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

// Lets sparks fly from the pictures of the session's programmes, once the player has come back from the film.
void GUITrainingPlan::onBoosted(const GameDataEvent& event)
{
    constexpr double Pause = 1;
    for (const Ref<GUITrainingDay>& column : _openColumns) {
        for (const Ref<GUITrainingSession>& session : column->vSessions()) {
            if (session->session() != event.data())
                continue;
            for (const Ref<GUITrainingplanTile>& tile : session->tiles()) {
                const QRectF area = tile->getContent()->rectTo(_scrollPane->getContainer(), tile->pictureArea());
                const auto sparks = make<GUIBoostParticleAnimator>(_scrollPane->getContainer());
                sparks->setSize(area.width(), area.height());
                sparks->move(area.x(), area.y());
                delayedCall(Pause, {sparks.get(), &GUIBoostParticleAnimator::startAnimation});
            }
        }
    }
}

void GUITrainingPlan::onRefused(const TrainingRefusalEvent& event)
{
    constexpr int MillisecondsToRead = 3000;
    if (GUITrainingplanTile* const tile = seenTile(event.sWeekday, event.nSession, event.nSlot)) {
        event.preventDefault();
        tile->showToolTip(event.sReason, MillisecondsToRead);
    }
}

// Whether the player sees the node at this point of the stage, if nothing lies over it.
static bool isInSight(const Node* node, const QPointF& stagePoint)
{
    constexpr bool ByOutline = true;
    const Stage* const stage = node->stage();
    while (node && node != stage && node->hitTestPoint(stagePoint, ByOutline))
        node = node->parent();
    return node && node == stage;
}

GUITrainingplanTile* GUITrainingPlan::seenTile(const QString& sWeekday, int nSession, int nSlot) const
{
    if (_planner->bIsPreview())
        return nullptr;
    for (const Ref<GUITrainingDay>& column : _openColumns) {
        if (!column->day() || column->day()->weekday != sWeekday || column->day()->type == u"history")
            continue;
        const auto& tiles = column->vSessions()[nSession - 1]->tiles();
        GUITrainingplanTile* const tile = nSlot <= int(tiles.size()) ? tiles[nSlot - 1].get() : nullptr;
        // The column may have been scrolled away, and the whole plan lies hidden behind the report.
        if (tile && isInSight(tile, tile->getContent()->localToGlobal(tile->pictureArea().center())))
            return tile;
    }
    return nullptr;
}

void GUITrainingPlan::followTime()
{
    _timeline->followTime();
    for (const Ref<GUITrainingDay>& column : _openColumns)
        column->updateProgress();
}
