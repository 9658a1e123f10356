#include "look/controls/GUIAccordionTabSheet.h"

#include "core/drawing/Pen.h"
#include "core/pools/KQSprite.h"
#include "core/pools/ShapePool.h"
#include "look/controls/GUIAccordionTabSheetButton.h"
#include "runtime/time/Tween.h"

void GUIAccordionTabSheet::build()
{
    GUITabSheet::build();
    const Padding& padding = styleGUITabSheetBehavior()->padding;
    // Cuts the tabs to the inside of the bar, which has round corners.
    const Ref<Shape> mask = ShapePool::getShape(getContent());
    Pen(mask).drawRoundRect(padding.nL, spTabs()->y() + padding.nT, _width - padding.nL - padding.nR,
                            styleGUITabSheetBehavior()->nHeightTabSheetButtonSection - padding.nT - padding.nB,
                            styleGUITabSheet()->roundingTabBarBg, 0x000000);
    spTabs()->mask(mask);
}

void GUIAccordionTabSheet::addTab(const QString& sTextOrIcon, bool bUseIcon, bool bHasSlideshowBG,
                                  const QString& sAdditionalText)
{
    const int nTab = getNumTabs() + 1;
    const bool bIsLast = nTab == styleGUITabSheetBehavior()->numTabs;
    const auto button = make<GUIAccordionTabSheetButton>(spTabs(), nTab, bIsLast);
    button->sContext(sTextOrIcon);
    button->sAdditionalContext(sAdditionalText);
    button->styleGUITabSheetButton()->bShowIconNotText = bUseIcon;
    addTabBtnAndContent(button, createTabContent(), bHasSlideshowBG);
    if (bIsLast)
        return;
    // An arrow head separates this tab from the next one.
    const double h = button->height(), w = 0.4 * h;
    const StyleGUITabSheet& style = *styleGUITabSheet();
    const Ref<Shape> separator = ShapePool::getShape(spTabs());
    spTabs()->childIndex(separator, 0);
    separator->x(button->x() + button->width());
    separator->y(button->y());
    Pen pen(separator);
    pen.lineStyle(style.nThicknessTabBarOutline, style.colorDescrTabBarOutLine.nColor,
                  style.colorDescrTabBarOutLine.nAlpha, LineCaps::None);
    pen.moveTo(-w / 2, 0);
    pen.lineTo(w / 2, h / 2);
    pen.lineTo(-w / 2, h);
    _separators.append(separator);
}

void GUIAccordionTabSheet::select(int nIndex, bool bInitialSelect, bool bDispatchChangeEvent)
{
    constexpr double Seconds = 0.3;
    if (nIndex == nCurrentTabIndex() || !getTabButton(nIndex))
        return;
    // The tabs get their new widths first: when the base marks the selected one, its title is fitted into its width.
    layOut(nIndex, Seconds);
    // The base would tell the change after a pause of its own. Here it is told when the tabs have reached their places,
    // or at once for the tab with which the sheet begins.
    constexpr bool TellChange = true;
    GUITabSheet::select(nIndex, bInitialSelect, !TellChange);
    if (bDispatchChangeEvent)
        tellChange(bInitialSelect ? 0 : Seconds);
}

void GUIAccordionTabSheet::showTabBar(bool bShow)
{
    spTabs()->visible(bShow);
    shTabBar()->visible(bShow);
}

void GUIAccordionTabSheet::layOut(int nSelected, double nSeconds)
{
    const StyleGUITabSheetBehavior& style = *styleGUITabSheetBehavior();
    const double nShrinked = as<GUIAccordionTabSheetButton>(getTabButton(0))->nShrinkedWidth(nShrinkedPadding);
    const double nExpanded = _width - style.padding.nL - style.padding.nR - (getNumTabs() - 1) * nShrinked;
    double x = style.padding.nL;
    for (int i = 0; i < getNumTabs(); ++i) {
        const double w = i == nSelected ? nExpanded : nShrinked;
        as<GUIAccordionTabSheetButton>(getTabButton(i))->stretch(x, w, nSeconds);
        x += w;
        if (i < _separators.size())
            tween(_separators[i], nSeconds, {TweenTo::x(x)});
        x += style.nSpaceTabButtons;
    }
}
