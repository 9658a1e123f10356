/*
 * Ties the national cup screen to its data handler. The title and the selector bubble read the
 * handler's current model at each call, so they follow the cup that is on view.
 */
#include "views/games/screens/cup/GUIScreenCupCtr.h"

#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "look/controls/GUIIconButtons.h"
#include "views/games/screens/cup/GUICupDataHandler.h"
#include "views/games/screens/cup/GUICupLeagueSelectorContext.h"
#include "views/games/screens/cup/GUIScreenCup.h"

// The handler is made here and passed on, because both the base class and this class need the same
// one.
GUIScreenCupCtr::GUIScreenCupCtr(GUIScreenCup* scr) : GUIScreenCupCtr(scr, make<GUICupDataHandler>()) {}

GUIScreenCupCtr::GUIScreenCupCtr(GUIScreenCup* scr, const Ref<GUICupDataHandler>& dataHandler)
    : GUIScreenCupsBasicCtr(scr, dataHandler),
      _scr(scr),
      _dataHandler(dataHandler)
{}

bool GUIScreenCupCtr::bHasData() const { return _dataHandler->dataModel()->config != nullptr; }

bool GUIScreenCupCtr::bHasOthers() const
{
    const GUICupDataModel& model = *_dataHandler->dataModel();
    // Config and cup are tested first, as either may still be null. The selector dereferences
    // both, so it may be opened only if they are there.
    return model.config && model.dataCurrentCup && model.config->cups_of_season[u"nCupsCount"_s].toInt() > 0;
}

void GUIScreenCupCtr::showTitle()
{
    // Without a cup the screen gets an empty country code.
    if (const auto& cup = _dataHandler->dataModel()->dataCurrentCup)
        _scr->setCup(cup->ccode, cup->max_layer);
    else
        _scr->setCup({});
}

Ref<GUIContextContainer> GUIScreenCupCtr::openSelector()
{
    Ref<GUICupLeagueSelectorContext> bubble = make<GUICupLeagueSelectorContext>(_scr->contextButton());
    bubble->setData(_dataHandler->dataModel());
    return bubble;
}
