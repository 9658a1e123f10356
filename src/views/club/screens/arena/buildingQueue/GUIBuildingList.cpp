#include "views/club/screens/arena/buildingQueue/GUIBuildingList.h"

#include "core/events/DecisionEvent.h"
#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/popup/YesOrNo.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/calls/ArenaController.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/time/Tween.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingConditionList.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingJobRow.h"
#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"
#include "views/club/screens/arena/buildingQueue/GUIJobTrash.h"
#include "views/club/screens/arena/buildingQueue/GUISecondBuilderBox.h"

// Frame is how far the panels of the list and of the jobs reach beyond what lies on them.
static constexpr double Margin = 8, Frame = 4;

// The functions below build the window.

static Ref<GUIInfoContainer> addPanel(Sprite* parent, double x, double w, double h)
{
    Ref<GUIInfoContainer> panel = make<GUIInfoContainer>(parent);
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move(x, Margin);
    panel->setSize(w, h);
    return panel;
}

void GUIBuildingList::build()
{
    constexpr double ListShare = 0.53, FooterHeight = 78;
    GUISimpleWindow::build();
    KQSprite* const parent = containerInside()->getContainer();
    const double w = containerInside()->getContainerWidth(), h = containerInside()->getContainerHeight();
    const double nListWidth = std::round(w * ListShare);

    buildManager();
    const Ref<KQSprite> jobs = SpritePool::getSprite(parent);
    jobs->x(nListWidth);
    buildSlots(jobs, w - nListWidth - Margin);
    buildFooter(jobs, h - Margin - FooterHeight, w - nListWidth - Margin, FooterHeight);

    const Ref<GUIInfoContainer> frame = addPanel(parent, Margin, nListWidth - 2 * Margin, h - 2 * Margin);
    const auto panel = make<GUIDarkContent>(frame->getContainer());
    panel->move(Frame, Frame);
    panel->setSize(frame->getContainerWidth() - 2 * Frame, frame->getContainerHeight() - 2 * Frame);
    _list = make<GUIBuildingConditionList>(panel->getContainer(), _dragManager);
    _list->setSize(panel->getContainerWidth(), panel->getContainerHeight());
    _list->startWaiting();

    listen();
    ArenaController::getInstance()->triggerBuildQueue();
    // Opening this window is a task of the tutorial.
    Quests::tellDone(u"tutorial_construction_task2"_s, this);
}

void GUIBuildingList::buildManager()
{
    constexpr double Darker = 0.85;
    _dragManager = make<GUIDragManager>();
    StyleGUIDragManager& style = *_dragManager->styleGUIDragManager();
    // Lifts a building once the finger has moved by 40 points in any direction, which is less than from one job to the
    // next. In the list a finger that moves up or down scrolls before that.
    style.bUseCustomDragParams = true;
    style.nCustomDragOffsetY = style.nCustomDragOffsetX;
    style.nAlphaDraggedItem = 1;
    style.colorTransformTargetSlotOnOver = {Darker, Darker, Darker};
    _dragManager->addEventListener(DragEvent::START_DRAG_EVENT, {this, &GUIBuildingList::onStartDrag});
    _dragManager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUIBuildingList::onStopDrag});
    _dragManager->addEventListener(DragManagerEvent::SLOT_FOUND, {this, &GUIBuildingList::onSlotFound});
    _dragManager->addEventListener(DragManagerEvent::SLOT_LOST, {this, &GUIBuildingList::onSlotLost});
    _dragManager->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &GUIBuildingList::onSlotFilled});
}

void GUIBuildingList::buildSlots(Sprite* parent, double w)
{
    constexpr double Height = 54, Gap = 6;
    addPanel(parent, 0, w, ConstructionQueue::PLACES * (Height + Gap) - Gap + 2 * Frame);
    for (int place = 0; place < ConstructionQueue::PLACES; ++place) {
        const auto slot = make<GUIDragTargetSlotBuildingRepair>(parent, place);
        slot->setSize(w - 2 * Frame, Height);
        slot->move(Frame, Margin + Frame + place * (Height + Gap));
        slot->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBuildingList::onClickSlot});
        slot->jobRow()->addEventListener(ElementEvent::REPORT_EVENT, {this, &GUIBuildingList::onLastMinute});
        _slots[place] = slot;
    }
}

void GUIBuildingList::buildFooter(Sprite* parent, double y, double w, double h)
{
    constexpr double ButtonHeight = 32;
    const double nHalf = (w - GUIBuildingInfo::GAP_HANDLE - Margin) / 2, xPush = w - nHalf;
    const auto offer = make<GUISecondBuilderBox>(parent);
    offer->move(GUIBuildingInfo::GAP_HANDLE, y);
    offer->setSize(nHalf, h);

    makeText(parent, {xPush, y + Margin, nHalf}, greyText().wrapped().center(), u"label_reducetimeinfo"_s);

    _btnPush = makeButton<GUISpendStarsButton>(parent, {xPush, y + h - ButtonHeight, nHalf, ButtonHeight});
    _btnPush->sells([this] { return pushDeal(); });
    _btnPush->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBuildingList::showPrice});
    showPrice();
    _btnPush->addIcon(u"icons/header_star.swf"_s);
    _btnPush->disable();
    _btnPush->addEventListener(DecisionEvent::EVENT, {this, &GUIBuildingList::onStarsActionChosen});

    _trash = make<GUIJobTrash>(parent);
    _trash->move(GUIBuildingInfo::GAP_HANDLE, y);
    _trash->setSize(w - GUIBuildingInfo::GAP_HANDLE, h);
    _trash->hide();
    _dragManager->addTargetSlot(_trash->slot());
}

void GUIBuildingList::listen()
{
    ArenaController* const arena = ArenaController::getInstance();
    arena->addEventListener(ArenaController::CALL_BUILD_QUEUE, {this, &GUIBuildingList::onQueueRead});
    arena->addEventListener(ArenaController::CALL_GET_BUILDING, {this, &GUIBuildingList::onFinishedRead});
    for (const Literal& sType : {ArenaController::CALL_REPAIR, ArenaController::CALL_CONSTRUCTION})
        arena->addEventListener(sType, {this, &GUIBuildingList::onJobAdded});
    for (const Literal& sType : {ArenaController::CALL_REORDER, ArenaController::CALL_ABORT})
        arena->addEventListener(sType, {this, &GUIBuildingList::onDropAnswered});
    arena->addEventListener(ArenaController::CALL_CONSTRUCTION_PUSH, {this, &GUIBuildingList::onPushed});
    arena->addEventListener(ArenaController::CALL_REFUSED, {this, &GUIBuildingList::onRefused});
    arena->addEventListener(ArenaJobEvent::COMPLETE, {this, &GUIBuildingList::onJobOver});
    // The account counts too, since members have a second builder.
    for (const Literal& sType : {GameNotificationEventClubBuilding::TYPE, GameNotificationEventAccount::TYPE})
        NotificationSystem::getInstance()->addEventListener(sType, {this, &GUIBuildingList::onNotification});
}

void GUIBuildingList::onDestroy()
{
    _dragManager->destroy();
    GUISimpleWindow::onDestroy();
}

// The functions below show the jobs and the buildings.

// Whether something that the player has done here is not answered yet.
bool GUIBuildingList::isWaiting()
{
    return isDropOnItsWay() || ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_CONSTRUCTION_PUSH);
}

bool GUIBuildingList::isDropOnItsWay()
{
    const QStringList calls{ArenaController::CALL_REPAIR, ArenaController::CALL_CONSTRUCTION,
                            ArenaController::CALL_REORDER, ArenaController::CALL_ABORT};
    return std::ranges::any_of(
        calls, [](const QString& sType) { return ArenaController::getInstance()->isWaitingFor(sType); });
}

void GUIBuildingList::refresh()
{
    const bool bIsBusy = _dragged || _bIsReading || !_finished.isEmpty() || isWaiting();
    _dragManager->lockSlots(bIsBusy);
    updateSlots();
    if (bIsBusy)
        return;
    _queue = ConstructionQueue::ofClub();
    showJobs(_queue);
    for (const auto& slot : _slots) {
        slot->bIsOpen(slot->nSlotID() <= _queue.count());
        // The first free place takes only a new job. onStartDrag() adds it while one is dragged.
        if (slot->nSlotID() < _queue.count())
            _dragManager->addTargetSlot(slot);
        else
            _dragManager->removeTargetSlot(slot);
    }
    if (!selectedSlot())
        _btnPush->disable();
    _list->stopWaiting();
    _list->setData(DataStorage::dataVectClubBuilding()->getElements<Data_club_building>(), _queue,
                   std::exchange(_bFadesIn, false));
}

// Lets no job be selected whose place in the queue is still on its way to the server.
void GUIBuildingList::updateSlots()
{
    const ArenaController& arena = *ArenaController::getInstance();
    const bool bReorders = arena.isWaitingFor(ArenaController::CALL_REORDER);
    const bool bAdds =
        arena.isWaitingFor(ArenaController::CALL_REPAIR) || arena.isWaitingFor(ArenaController::CALL_CONSTRUCTION);
    for (const auto& slot : _slots) {
        const bool bTakesTaps = !bReorders && !(bAdds && slot->nSlotID() == _nNewPlace);
        slot->mouseEnabled(bTakesTaps);
        slot->mouseChildren(bTakesTaps);
    }
}

// Refreshes the window once in the next turn, since one answer brings news of many buildings.
void GUIBuildingList::onNotification() { delayedCall(0, {this, &GUIBuildingList::refresh}); }

void GUIBuildingList::showJobs(const ConstructionQueue& queue)
{
    for (const auto& slot : _slots) {
        const Ref<Data_club_building> job = queue.at(slot->nSlotID()), before = slot->building();
        if (job == before)
            continue;
        if (!job || !before || job->club_building_id != before->club_building_id)
            slot->setSlotSelectionState(false);
        slot->setItemData(job);
    }
}

// The controller reads the queue again after each job. Until then, and until the building has been read, the list
// waits.
void GUIBuildingList::onJobOver(const ArenaJobEvent& event)
{
    _finished.append(event.dataClubBuilding());
    _bIsReading = true;
    _list->startWaiting();
    refresh();
}

void GUIBuildingList::onQueueRead()
{
    _bIsReading = false;
    _bFadesIn = true;
    // A job may have ended while nobody watched it, and still stand in the queue: the server's clock may be a little
    // behind. Asking for its building brings the news.
    const ConstructionQueue queue = ConstructionQueue::ofClub();
    for (int place = 0; place < BuildingJob::nRunningJobs(); ++place) {
        const Ref<Data_club_building> job = queue.at(place);
        const auto isIt = [&](const auto& other) { return other->club_building_id == job->club_building_id; };
        if (job && BuildingJob(*job).isOver() && std::ranges::none_of(_finished, isIt))
            _finished.append(job);
    }
    readFinished();
}

void GUIBuildingList::readFinished()
{
    if (_finished.isEmpty())
        return refresh();
    const Data_club_building& building = *_finished.first();
    ArenaController::getInstance()->getBuilding(building.club_building_id, building.club_building_db);
}

// Called for a refusal, too.
void GUIBuildingList::onFinishedRead()
{
    if (!_finished.isEmpty())
        _finished.removeFirst();
    // Another job may have ended meanwhile. Then the queue comes first.
    if (!_bIsReading)
        readFinished();
}

// The functions below follow the finger.

int GUIBuildingList::placeOf(const GUIDragTargetSlot* slot) const
{
    const auto found =
        std::ranges::find(_slots, slot, [](const auto& known) -> const GUIDragTargetSlot* { return known; });
    return found == _slots.end() ? ConstructionQueue::OUTSIDE : (*found)->nSlotID();
}

// Asks the drag manager and not _dragged, since SLOT_FOUND may come before START_DRAG_EVENT.
int GUIBuildingList::source() const
{
    return _queue.placeOf(as<Data_club_building>(_dragManager->dragItemCurrent()->data()));
}

void GUIBuildingList::onStartDrag()
{
    // The construction of the tutorial's building can't be given up.
    constexpr int TutorialQuest = 15;
    constexpr qint64 TutorialBuilding = 68;
    _dragged = as<Data_club_building>(_dragManager->dragItemCurrent()->data());
    _list->disable();
    // Nothing else can be taken until the building has landed and the server has answered.
    refresh();
    if (source() == ConstructionQueue::OUTSIDE) {
        _list->hideRow(_dragManager->slotCurrent());
        // A new job can also come behind the last one.
        if (!_queue.bIsFull())
            _dragManager->addTargetSlot(_slots[_queue.count()]);
    } else if (_dragged->arena_building_id != TutorialBuilding || !Quests::current().isQuestIDActive(TutorialQuest)) {
        _trash->show();
    }
}

void GUIBuildingList::onStopDrag() { _list->enable(); }

void GUIBuildingList::onSlotFound(const DragManagerEvent& event)
{
    _trash->warn(event.slot() == _trash->slot());
    showJobs(_queue.duringDrag(source(), placeOf(event.slot())));
}

void GUIBuildingList::onSlotLost()
{
    _trash->warn(false);
    // Leaves room in the dragged job's own place. A building from the list has none.
    showJobs(_queue.duringDrag(source(), source()));
}

void GUIBuildingList::onSlotFilled(const DragManagerEvent& event)
{
    if (event.slot()->itemData() == _dragged)
        _target = event.slot();
    // Waits for a building with which this one has changed places.
    if (_dragManager->bHasItemsOnTheirWay())
        return;
    const Ref<Data_club_building> building = std::exchange(_dragged, nullptr);
    const Ref<GUIDragTargetSlot> target = std::exchange(_target, nullptr).get();
    _trash->hide();
    _trash->warn(false);
    _trash->slot()->setItemData();
    // After a drag the player selects the job anew before he pays.
    for (const auto& slot : _slots)
        slot->setSlotSelectionState(false);
    _btnPush->disable();
    if (building && target == _trash->slot())
        askToCallOff(building);
    else if (building && target)
        drop(building, placeOf(target));
    refresh();
}

// Until he says yes, the job is back in its place.
void GUIBuildingList::askToCallOff(const Ref<Data_club_building>& building)
{
    // The job was done while the finger held it.
    if (ConstructionQueue::ofClub().placeOf(building) == ConstructionQueue::OUTSIDE)
        return;
    const bool bIsPaid = building->build_cost_ingame > 0 || building->build_cost_stars > 0;
    const Ref<StyleGUIPopUp> style = yesOrNo();
    style->bYesButtonRed = true;
    const Ref<GUIPopUpDecision> question =
        PopupManager::showDecisionPopup(GLocale::getLang(bIsPaid ? u"text_calloff_paid"_s : u"text_calloff"_s),
                                        GLocale::getLang(u"label_attention_caps"_s), GUI_Enum_Alignment::CENTER, style);
    endWith(this, question);
    question->addEventListener(DecisionEvent::EVENT, {this, [=, this](const DecisionEvent& decision) {
                                                          if (!decision.bYes())
                                                              return;
                                                          drop(building, ConstructionQueue::OUTSIDE);
                                                          refresh();
                                                      }});
}

void GUIBuildingList::drop(const Ref<Data_club_building>& building, int nTarget)
{
    const int nSource = _queue.placeOf(building);
    const bool bWasJob = nSource != ConstructionQueue::OUTSIDE;
    // The building is back in the list, or its job was done meanwhile.
    if ((!bWasJob && nTarget == ConstructionQueue::OUTSIDE) ||
        (bWasJob && ConstructionQueue::ofClub().placeOf(building) == ConstructionQueue::OUTSIDE))
        return;
    _nNewPlace = bWasJob ? ConstructionQueue::OUTSIDE : nTarget;
    // The list waits for the answer to the first call of the drop.
    _list->disable();
    const ConstructionQueue queue = _queue.afterDrop(building, nTarget);
    showJobs(queue);
    _list->setData(DataStorage::dataVectClubBuilding()->getElements<Data_club_building>(), queue);
    _wantedOrder = queue.order();
    const qint64 nId = building->club_building_id, nModel = building->build_arena_building_id;
    if (nTarget == ConstructionQueue::OUTSIDE)
        ArenaController::getInstance()->triggerAbort(nId);
    else if (bWasJob)
        reorder(nId);
    else if (nModel != 0 && nModel != building->arena_building_id)
        ArenaController::getInstance()->triggerConstruction(nId, nModel);
    else
        ArenaController::getInstance()->triggerRepair(nId, nTarget);
}

void GUIBuildingList::reorder(qint64 nBuildingId)
{
    // Sends the jobs that there are now: since the drop, others may have begun or ended.
    ArenaController::getInstance()->triggerReorder(nBuildingId, ConstructionQueue::ofClub().orderLike(_wantedOrder));
}

// Moves a new job to where the player has dropped it, since the gateway may have added it at the end.
void GUIBuildingList::onJobAdded(const ArenaAnswerEvent& event)
{
    const qint64 nNewId = _wantedOrder.value(std::exchange(_nNewPlace, ConstructionQueue::OUTSIDE));
    if (!event.bFailed() && ConstructionQueue::ofClub().order().contains(nNewId))
        reorder(nNewId);
    onDropAnswered();
}

void GUIBuildingList::onDropAnswered()
{
    // The player may be dragging again by now.
    if (!_dragged)
        _list->enable();
    refresh();
}

void GUIBuildingList::onRefused()
{
    if (std::exchange(_bIsReading, false))
        readFinished();
    // What was refused may be a read, or one of two orders. The other one may still be on its way.
    if (!ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_CONSTRUCTION_PUSH))
        _btnPush->endPayment();
    if (isDropOnItsWay())
        return refresh();
    onDropAnswered();
    updatePushButton();
}

// The functions below sell time for stars.

GUIDragTargetSlotBuildingRepair* GUIBuildingList::selectedSlot() const
{
    const auto found = std::ranges::find_if(_slots, [](const auto& slot) { return slot->bIsSelected(); });
    return found == _slots.end() ? nullptr : found->get();
}

void GUIBuildingList::onClickSlot(const ElementMouseEvent& event)
{
    for (const auto& slot : _slots) {
        if (slot != event.element())
            slot->setSlotSelectionState(false);
    }
    updatePushButton();
}

void GUIBuildingList::updatePushButton()
{
    const GUIDragTargetSlotBuildingRepair* const slot = selectedSlot();
    // What the button sells depends on the selected job.
    _btnPush->updatePrice();
    enableIf(_btnPush, slot && slot->building()->build_duration > 2 * HALVE_LIMIT && !slot->jobRow()->bIsLastMinute());
}

// Returns the offer to have the selected job done sooner. A deal with another name is another offer, so the name must
// not change by itself: it has the end of the job, and not the time that is left.
Deal GUIBuildingList::pushDeal() const
{
    const GUIDragTargetSlotBuildingRepair* const slot = selectedSlot();
    const Ref<Data_club_building> job = slot ? slot->building() : nullptr;
    const qint64 nPrice = DataStorage::dataConfigGame()->construction_push_price;
    if (!job)
        return {.sWhat = {}, .nStars = nPrice};
    const qint64 nEnd = job->v_finish_time > 0 ? job->v_finish_time : job->build_duration;
    return {.sWhat = u"hurry %1 %2"_s.arg(job->club_building_id).arg(nEnd), .nStars = nPrice};
}

void GUIBuildingList::showPrice() { _btnPush->setLabel(QString::number(_btnPush->nCurrStarsValue())); }

// Disables the button whichever job has come to its last minute. If that was another one, the player selects his anew.
void GUIBuildingList::onLastMinute() { _btnPush->disable(); }

void GUIBuildingList::onStarsActionChosen(const DecisionEvent& event)
{
    if (!event.bYes())
        return;
    ArenaController::getInstance()->triggerConstructionPush(selectedSlot()->building()->club_building_id);
    refresh();
}

void GUIBuildingList::onPushed()
{
    // The news of the job's new duration come after this answer. So the limit for another push is held against the
    // duration that the job had before. In the places where builders can work the limit is lower. That is meant.
    constexpr int PlacesWithBuilders = 2;
    const GUIDragTargetSlotBuildingRepair* const slot = selectedSlot();
    const int nLimit = slot && slot->nSlotID() < PlacesWithBuilders ? HALVE_LIMIT : 2 * HALVE_LIMIT;
    _btnPush->endPayment();
    enableIf(_btnPush, slot && slot->building()->build_duration > nLimit);
    refresh();
}
