#include "views/games/elements/cups/GUIScreenCupsBasic.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/Animate.h"
#include "core/ui/container/GUITabSheet.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/games/elements/cups/GUICupsBasicDataModel.h"
#include "views/games/elements/cups/GUICupsScheduleInfoPanel.h"
#include "views/games/elements/cups/GUICupsScheduleKOPanel.h"

static constexpr double FadeSeconds = 0.5, TabHeight = 40, Margin = 10;

GUIScreenCupsBasic::GUIScreenCupsBasic(Sprite* spParent, const Ref<GUICupsBasicDataModel>& model, const Places& places)
    : GUI_KQ_Screen(spParent),
      _model(model),
      _places(places)
{}

void GUIScreenCupsBasic::build()
{
    constexpr double LeagueWidth = 370, Gap = 12, ButtonY = 2;
    _contLeague = make<GUI_KQ_Container>(getContainer());
    _contLeague->setSize(LeagueWidth, _height);

    _contextButton = makeButton<GUIContextButton>(
        getContainer(),
        {LeagueWidth - _places.nRightOfButton - _places.nButton, ButtonY, _places.nButton, _places.nButton}, {},
        {this, &GUIScreenCupsBasic::onContextButton});
    _contextButton->disable();

    _contSchedule = make<GUI_KQ_Container>(getContainer());
    _contSchedule->setSize(_width - LeagueWidth - Gap, _height);
    _contSchedule->move(LeagueWidth + Gap, 0);
    _contSchedule->setLocaTitle(u"label_matchschedule_caps"_s);
    _read.panel(_contSchedule);

    _model->addEventListener(GUICupsBasicDataModel::LOADING, {this, &GUIScreenCupsBasic::onLoading});
    _model->addEventListener(GUICupsBasicDataModel::LOADED, {this, &GUIScreenCupsBasic::onLoaded});
    // What has gone out of date during a read is read anew after it.
    _model->addEventListener(GUICupsBasicDataModel::LOADED, {this, &GUIScreenCupsBasic::reloadIfOutdated});
    // After each match day the server tells that the matches read before are out of date.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                        {this, &GUIScreenCupsBasic::onOutdated});
}

void GUIScreenCupsBasic::buildTabs(const Ref<GUITabSheet>& tabs, const QStringList& aCaptions)
{
    constexpr double RightMargin = 8;
    _tabs = tabs;
    _tabs->styleGUITabSheetBehavior()->numTabs = int(aCaptions.size());
    _tabs->setSize(_contLeague->getContainerWidth() - Margin - RightMargin, TabHeight);
    _tabs->move(Margin, Margin);
    for (const QString& sCaption : aCaptions)
        _tabs->addTab(GLocale::getLang(sCaption));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenCupsBasic::onTab});
    _tabs->hide();
}

Sprite* GUIScreenCupsBasic::pageOf(int nTab) const { return _tabs->getTabContent(nTab); }

// Gives the page of a tab the room that the container leaves below the tabs.
void GUIScreenCupsBasic::fitPage(GUIElement* page) const
{
    page->setSize(_contLeague->getContainerWidth(), _contLeague->getContainerHeight() - TabHeight - 2 * Margin);
    // The tab sheet lies Margin from the left edge of the container, at which the page begins.
    page->move(-Margin, Margin);
}

void GUIScreenCupsBasic::buildSchedule(bool bHasDiagonals)
{
    const double w = _contSchedule->getContainerWidth(), h = _contSchedule->getContainerHeight();
    _panelInfo = make<GUICupsScheduleInfoPanel>(_contSchedule->getContainer());
    _panelInfo->setSize(w, h);
    _panelInfo->hide();
    _panelKO = make<GUICupsScheduleKOPanel>(_contSchedule->getContainer());
    _panelKO->bHasDiagonals = bHasDiagonals;
    _panelKO->setSize(w - 2 * Margin, h - 2 * Margin);
    _panelKO->move(Margin, Margin);
    _panelKO->hide();
}

void GUIScreenCupsBasic::arrive(const Value& /*args*/) { _model->reload(); }

void GUIScreenCupsBasic::onOutdated()
{
    _bIsOutdated = true;
    reloadIfOutdated();
}

void GUIScreenCupsBasic::reloadIfOutdated()
{
    // Waits until the selector is closed: onLoaded() would close it while the player chooses.
    const bool bIsChoosing = _selector && _selector->bOpen();
    if (!bIsChoosing && !_model->bIsLoading() && std::exchange(_bIsOutdated, false))
        _model->reload();
}

void GUIScreenCupsBasic::onLoading()
{
    mouseChildren(false);
    if (_model->bHasData())
        dim();
    _contLeague->startWaiting();
    // Lets the schedule wait, too, and takes away the note of an earlier read that has failed.
    _read.showLoading();
}

void GUIScreenCupsBasic::dim()
{
    if (!_shLoadingBG) {
        _shLoadingBG = ShapePool::getShape(getContainer());
        _shLoadingBG->visible(false);
        for (const Ref<GUI_KQ_Container>& cont : {_contLeague, _contSchedule})
            Pen(_shLoadingBG).drawRect(cont->x(), cont->y(), cont->width(), cont->height(), {0x000000, 0.4});
        if (Settings::FILTER_ON())
            _shLoadingBG->filters({BlurFilter{}});
    }
    animateOrSet(_shLoadingBG, FadeSeconds, {TweenTo::autoAlpha(1)});
}

void GUIScreenCupsBasic::onLoaded()
{
    mouseChildren(true);
    if (_shLoadingBG)
        animateOrSet(_shLoadingBG, FadeSeconds, {TweenTo::autoAlpha(0)});
    _contLeague->stopWaiting();
    _contSchedule->stopWaiting();
    if (_selector && !_selector->bIsDestroyed())
        _selector->close();
    const Ref<DataVect> refusal = _model->takeRefusal();
    if (!_model->bHasData())
        return _read.showFailure([this] { _model->reload(); }, refusal);
    // What was shown before stays, and the player goes on with it.
    if (refusal)
        PopupManager::showRefusal(*refusal);
    enableIf(_contextButton, bHasOthers());
    showTitle();
    if (_tabs->nCurrentTabIndex() < 0 && nFirstTab() >= 0) {
        // Tells no change, since onTab() follows in any case.
        constexpr bool TellChange = true;
        _tabs->show();
        _tabs->select(nFirstTab(), GUITabSheet::AtOnce, !TellChange);
    }
    onTab();
}

void GUIScreenCupsBasic::onTab()
{
    const int nTab = _tabs->nCurrentTabIndex();
    if (nTab >= 0)
        fillTab(nTab);
    fillSchedule(nTab);
}

void GUIScreenCupsBasic::onContextButton()
{
    if (_selector && !_selector->bIsDestroyed())
        return;
    _selector = openSelector();
    _selector->addEventListener(ElementEvent::CLOSED_EVENT, {this, &GUIScreenCupsBasic::reloadIfOutdated});
}
