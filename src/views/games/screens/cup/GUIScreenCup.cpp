#include "views/games/screens/cup/GUIScreenCup.h"

#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsCups.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUIIconButtons.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/games/elements/cups/GUICupsScheduleInfoPanel.h"
#include "views/games/elements/cups/GUICupsScheduleKOPanel.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cup/GUICupKOTab.h"
#include "views/games/screens/cup/GUICupLeagueSelectorContext.h"
#include "views/games/screens/cup/GUICupRewardTab.h"

static constexpr double Gap = 5;

GUIScreenCup::GUIScreenCup(Sprite* spParent) : GUIScreenCup(spParent, make<GUICupDataModel>()) {}

GUIScreenCup::GUIScreenCup(Sprite* spParent, const Ref<GUICupDataModel>& model)
    : GUIScreenCupsBasic(spParent, model, {}),
      _model(model)
{}

void GUIScreenCup::build()
{
    // Two more arrows of the tree lead up left and down left, to other pages of the round before.
    constexpr bool HasDiagonals = true;
    GUIScreenCupsBasic::build();
    buildTabs(make<GUI_KQ_TabSheet>(_contLeague->getContainer()), {u"label_knockout_caps"_s, u"label_rewards_caps"_s});
    _tabKO = makePage<GUICupKOTab>(TAB_KNOCKOUT);
    _tabReward = makePage<GUICupRewardTab>(TAB_REWARDS);
    buildSchedule(HasDiagonals);
    _panelInfo->addText(GLocale::getLang(u"text_nocup3"_s));
    buildTitle();
    showTitle();
}

void GUIScreenCup::fillTab(int nTab)
{
    if (nTab == TAB_KNOCKOUT)
        _tabKO->setData(*_model);
    else
        _tabReward->setData(*_model);
}

void GUIScreenCup::fillSchedule(int)
{
    const bool bIsDrawn = _model->dataCurrentCup && _model->nCurrentCupState != GUI_Enum_Cup::CUP_STATUS_NONE;
    const bool bHasPage = bIsDrawn && _model->bHoldsPageOf(_model->dataCurrentCup->national_cup_id);
    // Once a missing page has been read, the screen shows everything anew.
    if (bHasPage)
        _panelKO->setData(_model);
    else if (bIsDrawn)
        _model->readOwnClubsPage();
    _panelKO->bIsVisible(bHasPage);
    // The text says that there is no tree yet, which is wrong while its page is being read or was refused.
    const bool bIsPageToCome = bIsDrawn && (_model->bIsIncomplete() || _model->bWasRefused());
    _panelInfo->bIsVisible(!bHasPage && !bIsPageToCome);
}

// The country and the cup on view

void GUIScreenCup::buildTitle()
{
    // RightOfTitle is the room for the context button, and for the stripes that end the title's dark ground.
    constexpr double FlagY = 6, RightOfTitle = 99;
    const Ref<GUIText>& title = _contLeague->txtTitle();
    _flag = make<GUIFlag>(_contLeague->getTitleBar());
    _flag->styleGUIImage()->nTimeFadeIn = 0;
    _flag->setSize(Unset, _contLeague->styleGUIContainer()->nHeightTitleBar - 10);
    _flag->move(title->x(), FlagY);
    title->setSize(_contLeague->width() - _flag->x() - _flag->width() - Gap - RightOfTitle);
}

void GUIScreenCup::showTitle()
{
    const Data_national_cup* cup = _model->dataCurrentCup;
    const Ref<GUIText>& title = _contLeague->txtTitle();
    _flag->bIsVisible(cup);
    title->move(cup ? _flag->x() + _flag->width() + Gap : _flag->x());
    if (!cup)
        return _contLeague->setLocaTitle(u"label_overview_caps"_s);
    _flag->setFlag(cup->ccode);
    const QString sCountry = UtilsLoca::getFullCountryName(cup->ccode.toUpper(), UtilsLoca::Translated);
    const QString sCup = GLocale::getLang(UtilsCups::getCupNameKey(cup->max_layer));
    _contLeague->setTitle(
        GLocale::getLang(u"label_cup_of_country"_s, Value::record({{u"country"_s, sCountry}, {u"cup"_s, sCup}})));
}

bool GUIScreenCup::bHasOthers() const
{
    return _model->dataCurrentCup && _model->config->cups_of_season[u"nCupsCount"_s].toInt() > 0;
}

Ref<GUIContextContainer> GUIScreenCup::openSelector()
{
    Ref<GUICupLeagueSelectorContext> bubble = make<GUICupLeagueSelectorContext>(contextButton());
    bubble->setData(_model);
    return bubble;
}
