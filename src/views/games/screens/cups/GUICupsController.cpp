/*
 * New data reach a container through these two classes. The basic one takes the model from the
 * BASIC_DATA_UPDATE message, stores it and hands it on to the subclass; the other one adds the
 * tabs, where both new data and a change of tab end in onTab().
 */
#include "views/games/screens/cups/GUICupsController.h"

#include "core/events/ElementEvent.h"
#include "core/ui/container/GUITabSheet.h"
#include "runtime/time/Tween.h"
#include "views/games/screens/cups/ComponentMessages_Cups.h"
#include "views/games/screens/cups/GUICupsBasicCont.h"
#include "views/games/screens/cups/GUICupsBasicDataModel.h"

using Messages = ComponentMessages_Cups;

void GUICupsController::constructed()
{
    _bus.addEventListener(Messages::BASIC_DATA_UPDATE, {this, &GUICupsController::onBasicDataUpdate});
}

void GUICupsController::onBasicDataUpdate(const ComponentMessageEvent& message)
{
    // Stored before the subclass hears of it, as loadOnce() asks this model and may be called from
    // onDataModelUpdate().
    _model = message.data().toObject<GUICupsBasicDataModel>();
    onDataModelUpdate(message.data());
}

void GUICupsController::loadOnce(const Value& oParameterBag)
{
    // The lambda copies the bag, because the caller's may be gone when the delayed call runs.
    if (_model->bIsNewLoad(oParameterBag))
        delayedCall(0, {this, [=, this] { dispatchCompMsg(Messages::DO_LOAD, oParameterBag); }});
}

void GUICupsLeagueController::constructed()
{
    GUICupsController::constructed();
    _tabSheet->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICupsLeagueController::onTab});
}

void GUICupsLeagueController::onDataModelUpdate(const Value& dataModel)
{
    keep(dataModel);
    // An open tab stays open, and TAB_CHANGED goes out again with the same number.
    if (_tabSheet->nCurrentTabIndex() >= 0)
        return onTab();
    if (const int nTab = nFirstTab(); nTab >= 0) {
        _cont->showChildren();
        _tabSheet->select(nTab, true);
    }
}

void GUICupsLeagueController::onTab()
{
    const int nTab = _tabSheet->nCurrentTabIndex();
    dispatchCompMsg(Messages::TAB_CHANGED, nTab);
    fillTab(nTab);
}
