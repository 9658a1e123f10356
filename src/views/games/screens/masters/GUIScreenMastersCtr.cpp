#include "views/games/screens/masters/GUIScreenMastersCtr.h"

#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "look/controls/GUIIconButtons.h"
#include "views/games/screens/cups/GUICupsBasicCont.h"
#include "views/games/screens/masters/GUIMastersClassSelectorContext.h"
#include "views/games/screens/masters/GUIMastersDataHandler.h"
#include "views/games/screens/masters/GUIScreenMasters.h"

GUIScreenMastersCtr::GUIScreenMastersCtr(GUIScreenMasters* scr)
    : GUIScreenMastersCtr(scr, make<GUIMastersDataHandler>())
{}

GUIScreenMastersCtr::GUIScreenMastersCtr(GUIScreenMasters* scr, const Ref<GUIMastersDataHandler>& dataHandler)
    : GUIScreenCupsBasicCtr(scr, dataHandler),
      _scr(scr),
      _dataHandler(dataHandler)
{}

bool GUIScreenMastersCtr::bHasData() const { return _dataHandler->dataModel()->config != nullptr; }

bool GUIScreenMastersCtr::bHasOthers() const
{
    const auto& config = _dataHandler->dataModel()->config;
    return config && config->im_cups_of_season && config->im_cups_of_season->length() > 0;
}

void GUIScreenMastersCtr::showTitle()
{
    const GUIMastersDataModel& model = *_dataHandler->dataModel();
    if (!model.dataCurrentCup || model.nCurrentCupState == GUI_Enum_Masters::MASTERS_STATE_NONE)
        return _scr->contLeague()->setLocaTitle(u"label_masters_caps"_s);
    const Data_im_cup& cup = *model.dataCurrentCup;
    _scr->contLeague()->setLocaTitle(
        u"label_mastersheadline_caps"_s,
        Value::record(
            {{u"0"_s, cup.im_class}, {u"silver_gold"_s, GLocale::getLang(u"label_"_s + cup.type + u"_caps"_s)}}));
}

Ref<GUIContextContainer> GUIScreenMastersCtr::openSelector()
{
    Ref<GUIMastersClassSelectorContext> bubble = make<GUIMastersClassSelectorContext>(_scr->contextButton());
    bubble->setData(_dataHandler->dataModel());
    return bubble;
}
