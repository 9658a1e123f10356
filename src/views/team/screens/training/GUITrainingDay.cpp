/*
 * Draws one day as a column, with the cards above and the sessions below, and passes taps on to
 * the planner. fillPlan() stores the day and then brings name, cards, progress and selection up to
 * date; until then _day is null, and the column shows its plain ground. Which day is selected is
 * not kept here: taps report to the planner, and showSelection() reads the answer from it. What is
 * made later in build() lies further in front, so the order there decides what is covered and what
 * gets a tap.
 */
#include "views/team/screens/training/GUITrainingDay.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/ServerDay.h"
#include "look/controls/card/GUICardPreviewSlot.h"
#include "views/team/screens/training/GUITrainingSession.h"
#include "views/team/screens/training/GUITrainingplanTile.h"
#include "views/team/screens/training/TrainingPlanner.h"

static constexpr double Width = GUITrainingUtils::TILE_WIDTH;

GUITrainingDay::GUITrainingDay(Sprite* spParent, const Ref<TrainingPlanner>& planner, int nIndex)
    : GUIElement(spParent),
      _planner(planner),
      _nIndex(nIndex)
{}

void GUITrainingDay::init()
{
    GUIElement::init();
    _width = Width;
    _height = HEIGHT;
}

void GUITrainingDay::build()
{
    constexpr double CardsY = 28;
    _shBackground = ShapePool::getShape(getContent());
    // Made before the sessions, so the colour of the passed time lies behind them.
    _shProgress = ShapePool::getShape(getContent());
    _txtDay = makeText(getContent(), {2, 10, _width - 4}, greyBoldText().small().center());
    // The layer takes the taps on the day. It lies over the name, so that a tap there counts too.
    _clickLayer = make<GUIClickLayer>(getContent());
    _clickLayer->setSize(_width, _height);
    _clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingDay::onDayTapped});

    // Lies over the click layer, so a tap on a card reaches onCardTapped() and does not count as a
    // tap on the day.
    _cards = make<GUICardDoublePreviewSlot>(getContent());
    _cards->setSize(_width);
    _cards->move(0, CardsY);
    _cards->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingDay::onCardTapped});
    // Both slots are empty and disabled until fillPlan() brings a day with its cards.
    constexpr bool InFront = true;
    for (const bool bFront : {InFront, !InFront})
        _cards->updateSlot(bFront, 0, !GUICardPreviewSlot::Enabled);
    // Sessions are numbered from 1 for GUITrainingUtils, but stored from 0 in _sessions.
    for (int nSession = 1; nSession <= GUITrainingUtils::SESSIONS; ++nSession) {
        const auto session = make<GUITrainingSession>(getContent(), _planner);
        session->setSize(_width,
                         GUITrainingUtils::getSessionTileHeight(nSession) - GUITrainingUtils::THICKNESS_OUTLINE);
        session->move(0, CARDS_HEIGHT + GUITrainingUtils::sessionY(nSession));
        _sessions.push_back(session);
    }
    // Made last, so that the marker of the present time lies over the sessions.
    _shMarker = ShapePool::getShape(getContent());
    showSelection();
}

void GUITrainingDay::fillPlan(const Ref<Data_v_training>& day)
{
    // Set first, because updateProgress() and showSelection() below read it.
    _day = day;
    _txtDay->setLocaText(u"label_"_s + day->weekday);
    // A saved plan has no cards of its own, and the week keeps its cards when the plan is applied. So these stay on
    // view.
    if (const Ref<Data_v_trainingplan_cards>& cards = day->cards; cards && day->type != u"preset") {
        constexpr bool InFront = true;
        // If only one card is played, it lies in front.
        const int nFirst = cards->card1->cardId, nSecond = cards->card2->cardId;
        // With the cards 0 and 57, 57 goes in front and the back stays empty (0). With 12 and 57,
        // 12 goes in front and 57 behind.
        _cards->updateSlot(InFront, nFirst > 0 ? nFirst : nSecond, GUICardPreviewSlot::Enabled);
        _cards->updateSlot(!InFront, nFirst > 0 ? nSecond : 0, GUICardPreviewSlot::Enabled);
    }
    constexpr double Faded = 0.4;
    // Set back to 1 for other days, since the same column can be filled again after a past day.
    _cards->alpha(day->type == u"history" ? Faded : 1);
    updateProgress();
    showSelection();
}

// The weekday alone is not enough, as a day of a saved plan or of the past can bear the same one.
bool GUITrainingDay::isCurrentDay() const
{
    return _day && _day->type == u"trainingplan" && _day->weekday == GUITrainingUtils::today();
}

// Return numbers of weekdays, which begin with Monday.
static int weekdayOf(const Data_v_training& day)
{
    return ServerDay::at(ServerDay::startOfDayMeantBy(day.startstamp)).dayOfWeek();
}
static int today() { return GUITrainingUtils::date().dayOfWeek(); }

// Colours today as far as it has passed, a day that is over in full, and a coming day not at all.
// On a Wednesday, a member's Monday and Tuesday are over, their numbers being smaller. A day
// without a startstamp does not count as over by its weekday.
void GUITrainingDay::updateProgress()
{
    if (!_day)
        return;
    const bool bIsToday = isCurrentDay();
    // A premium member's plan begins on Monday, so it also has days that are over.
    const bool bIsOver = _day->type == u"history" || (_day->type == u"trainingplan" && TrainingPlanner::bIsPremium() &&
                                                      _day->startstamp > 0 && weekdayOf(*_day) < today());
    // The place where a session after the last would begin is the lower end of the last one.
    const double nWholeDay = GUITrainingUtils::sessionY(GUITrainingUtils::SESSIONS + 1);
    drawProgress(bIsToday ? GUITrainingUtils::getProgressForCurrentDay() : bIsOver ? nWholeDay : 0);
    for (int i = 0; i < GUITrainingUtils::SESSIONS; ++i)
        _sessions[i]->drawSession(_day->sessions[i], bIsToday && GUITrainingUtils::hasStarted(i + 1));
}

// nProgress is measured from the lower edge of the cards. At 100 the colour reaches from 102 to
// 202, and the marker's bar lies around 202, from 201 to 203.
void GUITrainingDay::drawProgress(double nProgress)
{
    constexpr Rgb Passed = 0x8CE4FF, Marker = 0x62ABD5;
    Pen pen(_shProgress);
    pen.clear();
    if (nProgress > 0)
        pen.drawRect(1, CARDS_HEIGHT, _width - 2, nProgress, {Passed, 0.5});
    Pen marker(_shMarker);
    // Cleared before the check, so that the marker vanishes from a column that no longer shows
    // today.
    marker.clear();
    if (!isCurrentDay())
        return;
    const double y = CARDS_HEIGHT + nProgress;
    marker.lineStyle(1, UtilsColor::COLOR_WHITE);
    marker.drawRect(5, y - 1, _width - 10, 2, Marker);
    marker.drawRect(1, y - 5, 4, 10, Marker);
    marker.drawRect(_width - 5, y - 5, 4, 10, Marker);
}

void GUITrainingDay::showSelection()
{
    constexpr Rgb Colors[] = {0xAAAAAA, 0xD0D0D0}, Selected = 0xC9D58E;
    // The weekday must match and the planner must count the day as editable, so a day that cannot
    // be edited is not shown as selected.
    const bool bIsSelected = _day && _planner->bIsEditable(*_day) && _day->weekday == _planner->sSelectedDay();
    Pen pen(_shBackground);
    pen.clear();
    pen.lineStyle(1, 0x8F8F8F);
    // Half a pixel inwards, a line of width 1 fills whole pixels and stays within the column.
    pen.drawRect(0.5, 0.5, _width - 1, _height - 1,
                 bIsSelected ? Selected : UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
    pen.drawLine(0, CARDS_HEIGHT - 0.5, _width, CARDS_HEIGHT - 0.5);
    pen.lineStyle();
    // The tint alternates with the column's number and leaves the outline free. A selected day
    // goes without it, so that its own colour shows undimmed.
    if (!bIsSelected)
        pen.drawRect(1, CARDS_HEIGHT, _width - 2, _height - CARDS_HEIGHT - 1, {Colors[_nIndex % 2], 0.5});
    // The empty list takes away the sunken look when the selection moves on.
    _shBackground->filters(bIsSelected ? GUITrainingplanTile::sunkLook(4, 6) : std::vector<Filter>());
    if (_day)
        for (const Ref<GUITrainingSession>& session : _sessions)
            session->showSelection();
}

void GUITrainingDay::setState(bool bEnabled, bool bBlurred)
{
    // Both are needed: the first concerns the content itself, the second the layer, cards and
    // sessions inside it.
    getContent()->mouseEnabled(bEnabled);
    getContent()->mouseChildren(bEnabled);
    std::vector<Filter> filters;
    if (bBlurred && Settings::FILTER_ON())
        filters = {BlurFilter{.blurX = 3, .blurY = 3}};
    // Set on each call, so a call without blur removes an earlier one. With filters switched off,
    // a day can be disabled without being blurred.
    getContent()->filters(filters);
}

void GUITrainingDay::onDayTapped()
{
    if (_day)
        _planner->selectDay(_day->weekday);
}

void GUITrainingDay::onCardTapped()
{
    if (_day)
        _planner->openCards(_day->weekday, _cards->nSelectedSlotIndex());
}
