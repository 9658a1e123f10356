/*
 * Turns the load messages of a competition screen into what the player sees. initializeScreen()
 * asks the data handler to load, and the messages on the bus drive the rest: loading blocks the
 * mouse and sets both containers waiting, and ready undoes this. A refusal goes to a popup or into
 * the schedule container, depending on what is already on view. The loading handler and
 * initializeScreen() share _bIsLoading, which only the ready message clears.
 */
#include "views/games/screens/cups/GUIScreenCupsBasicCtr.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/ui/Animate.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "look/controls/GUIIconButtons.h"
#include "views/games/screens/cups/ComponentMessages_Cups.h"
#include "views/games/screens/cups/GUICupsBasicCont.h"
#include "views/games/screens/cups/GUICupsDataHandler.h"
#include "views/games/screens/cups/GUIScreenCupsBasic.h"

using Messages = ComponentMessages_Cups;

constexpr double FadeSeconds = 0.5;

GUIScreenCupsBasicCtr::GUIScreenCupsBasicCtr(GUIScreenCupsBasic* scr, const Ref<GUICupsDataHandler>& dataHandler)
    : _scr(scr),
      _dataHandler(dataHandler)
{}

void GUIScreenCupsBasicCtr::constructed()
{
    _bus.addEventListener(Messages::SCR_STATE_LOADING, {this, &GUIScreenCupsBasicCtr::onLoading});
    _bus.addEventListener(Messages::SCR_STATE_READY, {this, &GUIScreenCupsBasicCtr::onReady});
    _bus.addEventListener(Messages::LOAD_REFUSED, {this, &GUIScreenCupsBasicCtr::onRefused});
    _bus.addEventListener(Messages::BASIC_DATA_UPDATE, {this, &GUIScreenCupsBasicCtr::onDataModelUpdate});
    _scr->contextButton()->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                            {this, &GUIScreenCupsBasicCtr::onContextButton});
}

void GUIScreenCupsBasicCtr::initializeScreen()
{
    if (!_bIsLoading)
        _dataHandler->loadAnew();
}

void GUIScreenCupsBasicCtr::onLoading()
{
    // Sets the flag and tests its old value in one step, so a second loading message before the
    // ready one changes nothing.
    if (std::exchange(_bIsLoading, true))
        return;
    _scr->mouseChildren(false);
    if (bHasData())
        dim();
    for (const Ref<GUICupsBasicCont>& cont : {_scr->contLeague(), _scr->contSchedule()}) {
        if (!bHasData())
            cont->hideChildren();
        cont->startWaiting();
    }
}

void GUIScreenCupsBasicCtr::dim()
{
    // The layer is drawn at the first reload and reused later, so its rectangles keep the places
    // and sizes that the containers had then.
    if (!_shLoadingBG) {
        _shLoadingBG = ShapePool::getShape(_scr->getContainer());
        _shLoadingBG->visible(false);
        for (const Ref<GUICupsBasicCont>& cont : {_scr->contLeague(), _scr->contSchedule()})
            Pen(_shLoadingBG).drawRect(cont->x(), cont->y(), cont->width(), cont->height(), {0x000000, 0.4});
    }
    animateOr(_shLoadingBG, FadeSeconds, {TweenTo::autoAlpha(1)});
}

void GUIScreenCupsBasicCtr::onReady()
{
    _bIsLoading = false;
    _scr->mouseChildren(true);
    // After a first load there is no layer, since dim() runs only when older data are on view.
    if (_shLoadingBG)
        animateOr(_shLoadingBG, FadeSeconds, {TweenTo::autoAlpha(0)});
    _scr->contLeague()->stopWaiting();
    _scr->contSchedule()->stopWaiting();
}

// With other data he goes on.
void GUIScreenCupsBasicCtr::onRefused(const ComponentMessageEvent& message)
{
    const Ref<DataVect> reason = message.data().toObject<DataVect>();
    // A refusal without a reason goes to the panel below even when there are data.
    if (reason && bHasData())
        return PopupManager::showRefusal(*reason);
    _read.panel(_scr->contSchedule());
    // The callback goes through initializeScreen(), so it asks for nothing while _bIsLoading is
    // still set.
    _read.fails([this] { initializeScreen(); }, reason);
}

void GUIScreenCupsBasicCtr::onDataModelUpdate()
{
    enableIf(_scr->contextButton(), bHasOthers());
    showTitle();
}

void GUIScreenCupsBasicCtr::onContextButton()
{
    // The reference can outlast the bubble, so a destroyed one counts as none. An open one is
    // kept, and a second click adds no other.
    if (!_selector || _selector->bIsDestroyed())
        _selector = openSelector();
}
