#pragma once

#include "look/panels/GUISimpleWindow.h"
#include "views/club/screens/arena/buildingQueue/ConstructionQueue.h"

#include <array>

class ArenaAnswerEvent;
class ArenaJobEvent;
class DecisionEvent;
class DragManagerEvent;
class ElementMouseEvent;
class GUIBuildingConditionList;
class GUIDragManager;
class GUIDragTargetSlot;
class GUIDragTargetSlotBuildingRepair;
class GUIJobTrash;
class GUISpendStarsButton;
struct Deal;

// The window with the builders' jobs. The player drags worn buildings into their queue, puts it in order, throws jobs
// away, and has a job done sooner for stars:
//
//     _winBuildingList = make<GUIBuildingList>(getContainer());
//     _winBuildingList->setSize();
//     _winBuildingList->setLocaTitle(u"label_constructionqueue_caps"_s);
//     _winBuildingList->addEventListener(ElementEvent::CLOSE_EVENT, …);
//
// Every change is a call to the server. Nothing else can be dragged until it is answered. Then the window shows what
// the store says, whatever the answer was.
class GUIBuildingList : public GUISimpleWindow {
public:
    // Stars halve the time of a job. Where that would save no more than these seconds, they can't be spent.
    static constexpr int HALVE_LIMIT = 60;

    using GUISimpleWindow::GUISimpleWindow;

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildManager();
    void buildSlots(Sprite* parent, double w);
    void buildFooter(Sprite* parent, double y, double w, double h);
    void listen();

    static bool isWaiting();
    static bool isDropOnItsWay();
    // Shows what the store says, unless the player holds a building or an answer is to come.
    void refresh();
    void onNotification();
    void showJobs(const ConstructionQueue& queue);

    void onJobOver(const ArenaJobEvent& event);
    void onQueueRead();
    void readFinished();
    void onFinishedRead();

    void onStartDrag();
    void onStopDrag();
    void onSlotFound(const DragManagerEvent& event);
    void onSlotLost();
    void onSlotFilled(const DragManagerEvent& event);
    // Returns the place in the queue from which the player drags a building; OUTSIDE if it comes from the list.
    int source() const;
    // Returns the slot's place in the queue; OUTSIDE for the trash, the list and nullptr.
    int placeOf(const GUIDragTargetSlot* slot) const;
    void askToCallOff(const Ref<Data_club_building>& building);
    // Sends the order that the drop means, and shows the queue already as it will be then. nTarget is OUTSIDE for a job
    // that is called off, and for a building that is back in the list.
    void drop(const Ref<Data_club_building>& building, int nTarget);
    // Has the server put the jobs into the wanted order, in which this building's has a new place.
    void reorder(qint64 nBuildingId);
    void onJobAdded(const ArenaAnswerEvent& event);
    void onDropAnswered();
    void updateSlots();

    void onRefused();

    GUIDragTargetSlotBuildingRepair* selectedSlot() const;
    void onClickSlot(const ElementMouseEvent& event);
    void updatePushButton();
    Deal pushDeal() const;
    void showPrice();
    void onLastMinute();
    void onStarsActionChosen(const DecisionEvent& event);
    void onPushed();

    Ref<GUIDragManager> _dragManager;
    Ref<GUIBuildingConditionList> _list;
    std::array<Ref<GUIDragTargetSlotBuildingRepair>, ConstructionQueue::PLACES> _slots;
    Ref<GUIJobTrash> _trash;
    // Has the selected job done sooner, for stars.
    Ref<GUISpendStarsButton> _btnPush;

    // The store's queue, as it was at the last refresh. While the player drags a building there is no refresh.
    ConstructionQueue _queue;
    // The building that is dragged, until all buildings that it sets in motion have landed.
    Ref<Data_club_building> _dragged;
    // The slot in which the dragged building has landed.
    Weak<GUIDragTargetSlot> _target;

    // The place into which the player has dropped a building from the list; OUTSIDE after any other drop.
    int _nNewPlace = ConstructionQueue::OUTSIDE;
    // The buildings of the jobs in the order that the last drop has given them, by their ids.
    QList<qint64> _wantedOrder;

    // Whether the queue is being read. Nothing can be dragged meanwhile.
    bool _bIsReading = true;
    // The buildings whose jobs are over and that are still to be read, one after the other. Nothing can be dragged
    // before.
    QList<Ref<Data_club_building>> _finished;
    // Whether the pictures in the list shall fade in when it is filled next.
    bool _bFadesIn = false;
};
