#include "look/panels/GUIContextTabSheet.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/KQSprite.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"

// The indexes of the tab with the dots, and of the page after it.
static constexpr int DotsTab = 0, FirstPage = 1;

void GUIContextTabSheet::init()
{
    GUI_KQ_TabSheet::init();
    styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = 38;
}

void GUIContextTabSheet::build()
{
    GUI_KQ_TabSheet::build();
    const Padding& padding = styleGUITabSheetBehavior()->padding;
    const Rounding& bar = styleGUITabSheet()->roundingTabBarBg;
    const bool bLeft = _styleGUIContextTabSheet->sAlignContextBtn == GUI_Enum_Alignment::LEFT;
    const double w = _styleGUIContextTabSheet->nWidthContextBtn;
    const double h = styleGUITabSheetBehavior()->nHeightTabSheetButtonSection - padding.nT - padding.nB;

    constexpr bool UseIcon = true;
    const Ref<GUITabSheetButton> dots = createTabButton({}, !UseIcon, {});
    dots->styleGUITabSheetButton()->rounding =
        bLeft ? Rounding(bar.nTL, 0, bar.nBL, 0) : Rounding(0, bar.nTR, 0, bar.nBR);
    dots->setSize(w, h);
    dots->move(bLeft ? padding.nL : _width - w - padding.nR, padding.nT);
    _shDots = ShapePool::getShape(dots->getContent());
    Pen(_shDots).drawThreeDots(dots);
    if (Settings::FILTER_ON())
        _shDots->filters(
            {DropShadowFilter{.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 2, .blurY = 2, .inner = true}});
    addTabBtnAndContent(dots);
    drawSeparator(bLeft ? dots->x() + w : dots->x());
    _xNextTab = bLeft ? dots->x() + w + styleGUITabSheetBehavior()->nSpaceTabButtons : padding.nL;

    _context = _classContext.make(dots, nullptr, BuildLater);
    StyleGUISimpleContextContainer& style = *_context->styleGUISimpleContextContainer();
    style.bOpeningOnBuild = style.bDestroyOnClose = false;
    style.sAlign = styleGUITabSheet()->bAlignTabButtonsAtBottom ? GUI_Enum_Alignment::TOP : GUI_Enum_Alignment::BOTTOM;
    _context->setSize();
    _context->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIContextTabSheet::onClose});
    addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContextTabSheet::onChange});
}

void GUIContextTabSheet::addTab(const QString& sContext, bool bUseIcon, bool bHasSlideshowBG,
                                const QString& sAdditionalText)
{
    const StyleGUITabSheetBehavior& style = *styleGUITabSheetBehavior();
    const Rounding& bar = styleGUITabSheet()->roundingTabBarBg;
    // The tab with the dots is there already. The planned ones are those after it, from 1 to nPlanned.
    const int nTab = getNumTabs(), nPlanned = style.numTabs, nGap = style.nSpaceTabButtons;
    const bool bLeft = _styleGUIContextTabSheet->sAlignContextBtn == GUI_Enum_Alignment::LEFT;
    const double nRow = _width - _styleGUIContextTabSheet->nWidthContextBtn - style.padding.nL - style.padding.nR;
    const double w = (nRow - nPlanned * nGap) / nPlanned;

    const Ref<GUITabSheetButton> button = createTabButton(sContext, bUseIcon, sAdditionalText);
    if (!bLeft && nTab == FirstPage)
        button->styleGUITabSheetButton()->rounding = Rounding(bar.nTL, 0, bar.nBL, 0);
    else if (bLeft && nTab == nPlanned)
        button->styleGUITabSheetButton()->rounding = Rounding(0, bar.nTR, 0, bar.nBR);
    button->setSize(w, getTabButton(DotsTab)->height());
    button->move(_xNextTab, style.padding.nT);
    _xNextTab += w + nGap;
    addTabBtnAndContent(button, createTabContent(), bHasSlideshowBG);
    if (nTab < nPlanned)
        drawSeparator(button->x() + w + nGap / 2.0);
}

// The tab with the dots has no page of its own. While it is selected, the open page stays visible under the bubble.
void GUIContextTabSheet::select(int nIndex, bool bInitialSelect, bool bDispatchChangeEvent)
{
    if (getTabContent(nIndex)) {
        // The base hides only the selected tab's own page.
        if (nCurrentTabIndex() == DotsTab)
            showOpenPage(false);
        _nOpenPage = nIndex;
    }
    GUI_KQ_TabSheet::select(nIndex, bInitialSelect, bDispatchChangeEvent);
    if (bIsDestroyed())
        return;
    const bool bDotsAreSelected = nCurrentTabIndex() == DotsTab;
    if (bDotsAreSelected)
        showOpenPage(true);
    // The dots are white on the selected tab, as texts are there.
    _shDots->colorTransform(tint(UtilsColor::COLOR_WHITE, bDotsAreSelected ? 1 : 0));
}

void GUIContextTabSheet::showOpenPage(bool bShow)
{
    if (KQSprite* const page = getTabContent(_nOpenPage))
        page->visible(bShow);
}

void GUIContextTabSheet::onChange()
{
    // The bubble closes when another page is selected, and by a second tap on the dots.
    if (nCurrentTabIndex() != DotsTab || _context->bOpen())
        return _context->close();
    _context->open(GUIContextContainer::Animated, getTabButton(DotsTab));
}

void GUIContextTabSheet::onClose()
{
    if (nCurrentTabIndex() == DotsTab)
        select(FirstPage);
}
