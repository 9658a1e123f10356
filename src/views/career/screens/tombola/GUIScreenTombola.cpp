/*
 * Shows the fair as a main panel with two tabs and a second panel beside it that goes with the
 * selected tab. build() makes the tab sheet only, and arrive() picks a tab on each visit. The
 * selection leads to onTab(), which builds the tab's model, page and side panel when it is first
 * opened, then has the model load once for each visit. The page and, for the prize draw, the side
 * panel share that model.
 */
#include "views/career/screens/tombola/GUIScreenTombola.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/career/screens/tombola/GUITombolaScratchCardRightContainer.h"
#include "views/career/screens/tombola/GUITombolaScratchCardTab.h"
#include "views/career/screens/tombola/GUITombolaTombolaRightContainer.h"
#include "views/career/screens/tombola/GUITombolaTombolaTab.h"
#include "views/career/screens/tombola/ScratchCards.h"
#include "views/career/screens/tombola/TombolaDrawings.h"

static constexpr double Margin = 12;

void GUIScreenTombola::build()
{
    constexpr double MainWidth = 502, TabButtons = 36;
    GUI_KQ_Screen::build();
    _main = make<GUI_KQ_Container>(getContainer());
    _main->setSize(MainWidth, _height);
    _main->setLocaTitle(u"label_fair_caps"_s);
    // The server may have no fair. Then the page says that there is nothing to show.
    if (!DataStorage::dataConfigLotteryBooth()) {
        makePageText(_main->getContainer(), _main->getContainerWidth(), _main->getContainerHeight());
        return;
    }
    _tabs = make<GUI_KQ_TabSheet>(_main->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = 2;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabButtons;
    _tabs->setSize(_main->getContainerWidth() - 2 * Margin, _main->getContainerHeight() - 2 * Margin);
    _tabs->move(Margin, Margin);
    // The tabs must be added in the order of the enum Tab, since its values 0 and 1 are used as
    // tab index and as index into _right and _isRead.
    _tabs->addTab(GLocale::getLang(u"label_scratch_cards_caps"_s));
    _tabs->addTab(GLocale::getLang(u"label_tombola_caps"_s));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenTombola::onTab});
}

void GUIScreenTombola::arrive(const Value& args)
{
    // Without a fair build() has returned before it made the tab sheet, so there is nothing to
    // select.
    if (!_tabs)
        return;
    // On the first visit no tab is selected, and the index is -1.
    int nTab = std::max<int>(SCRATCH_CARDS, _tabs->nCurrentTabIndex());
    // A link wins over the tab of the last visit. Its context "tombola" leads to the prize draw,
    // and any other context to the scratch cards.
    if (const auto* link = args.at(0).toObject<UserEventJumpLink>())
        nTab = link->sContext == u"tombola" ? TOMBOLA : SCRATCH_CARDS;
    // This must come before select(), because onTab() reads these flags. Otherwise a tab opened on
    // an earlier visit would not load again.
    _isRead = {};
    // This calls onTab() also for the tab that is selected already.
    _tabs->select(nTab, GUITabSheet::AtOnce);
}

void GUIScreenTombola::onTab()
{
    const int nTab = _tabs->nCurrentTabIndex();
    if (nTab == SCRATCH_CARDS && !_scratchCards)
        buildScratchCards();
    if (nTab == TOMBOLA && !_drawings)
        buildTombola();
    // The side panel of a tab that has not been opened yet is still null, so it is skipped.
    for (int i = 0; i < int(_right.size()); ++i)
        if (_right.at(i))
            _right.at(i)->bIsVisible(i == nTab);
    // The exchange returns the old flag. The first call of a visit gets false and goes on to load,
    // and later ones get true and stop here.
    if (std::exchange(_isRead.at(nTab), true))
        return;
    if (nTab == SCRATCH_CARDS)
        _scratchCards->load();
    else
        _drawings->load();
}

template <class Page, class Model>
Ref<Page> GUIScreenTombola::makePage(Tab tab, const Ref<Model>& model)
{
    constexpr double Gap = 8;
    const auto page = make<Page>(_tabs->getTabContent(tab), model);
    page->move(0, Gap);
    // The height loses the gap by which the page was moved down, so that its lower edge stays
    // inside the tab.
    page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
    return page;
}

template <class Panel, class... Models>
Ref<Panel> GUIScreenTombola::makeRight(const Ref<Models>&... models)
{
    const auto panel = make<Panel>(getContainer(), models...);
    panel->move(_main->width() + Margin, 0);
    panel->setSize(_width - _main->width() - Margin, _height);
    return panel;
}

void GUIScreenTombola::buildScratchCards()
{
    _scratchCards = make<ScratchCards>();
    makePage<GUITombolaScratchCardTab>(SCRATCH_CARDS, _scratchCards);
    _right.at(SCRATCH_CARDS) = makeRight<GUITombolaScratchCardRightContainer>();
}

void GUIScreenTombola::buildTombola()
{
    _drawings = make<TombolaDrawings>();
    makePage<GUITombolaTombolaTab>(TOMBOLA, _drawings);
    _right.at(TOMBOLA) = makeRight<GUITombolaTombolaRightContainer>(_drawings);
}
