/*
 * Fills the panel with a sheet of three tabs whose pages are built only when they are first shown.
 * build() sets up the sheet, its size and its labels, then hands it one builder for each page and
 * selects the first. buildTab() puts a single view on the page it is given and passes on the
 * ticker that all three views share.
 */
#include "views/games/screens/liveticker/GUILivetickerInfoContainer.h"

#include "core/util/GLocale.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/games/screens/liveticker/GUILivetickerChannelTab.h"
#include "views/games/screens/liveticker/GUILivetickerFlashTab.h"
#include "views/games/screens/liveticker/GUILivetickerFormationTab.h"
#include "views/games/screens/liveticker/LiveTickerController.h"

GUILivetickerInfoContainer::GUILivetickerInfoContainer(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUI_KQ_Container(spParent),
      _ticker(ticker)
{}

void GUILivetickerInfoContainer::build()
{
    constexpr double Edge = 6, Top = 8;
    constexpr int TabButtons = 35;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_infos_caps"_s);
    _tabSheet = make<GUI_KQ_TabSheet>(getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = 3;
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabButtons;
    _tabSheet->setSize(getContainerWidth() - 2 * Edge, getContainerHeight() - 2 * Top);
    _tabSheet->move(Edge, Top);
    for (const Literal sLabel :
         {Literal(u"label_lineup_caps"), Literal(u"label_flashtable_caps"), Literal(u"label_channels_caps")})
        _tabSheet->addTab(GLocale::getLang(sLabel));
    // The index is the label's place in the list above, so both orders have to change together.
    // The builders come before select(), which needs the one for page 0.
    _tabSheet->buildPageWhenShown(0, {this, &GUILivetickerInfoContainer::buildTab<GUILivetickerFormationTab>});
    _tabSheet->buildPageWhenShown(1, {this, &GUILivetickerInfoContainer::buildTab<GUILivetickerFlashTab>});
    _tabSheet->buildPageWhenShown(2, {this, &GUILivetickerInfoContainer::buildTab<GUILivetickerChannelTab>});
    _tabSheet->select(0, GUITabSheet::AtOnce);
}

template <class Tab>
void GUILivetickerInfoContainer::buildTab(KQSprite* page)
{
    constexpr double Edge = 2, Top = 6;
    const auto tab = make<Tab>(page, _ticker);
    // The height is that of the current tab, so this has to run while the page's own tab is the
    // selected one.
    tab->setSize(_tabSheet->getContainerWidth() - 2 * Edge,
                 _tabSheet->getTabContainerHeight(_tabSheet->nCurrentTabIndex()) - 2 * Top);
    tab->move(Edge, Top);
}
