/*
 * Draws a bar of tabs and gives each tab an empty page, while the base class keeps the pairs of
 * button and page. init() creates the style, and build() widens the padding and draws the bar from
 * it, so changes to the bar's look belong between the two. addTab() then makes a button and its
 * page and hands both to addTabBtnAndContent(). numTabs must be set before the first tab is added,
 * because the last tab is recognised by its number.
 */
#include "core/ui/container/GUITabSheet.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/style/ComponentFactory.h"
#include "core/style/StyleFactory.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"

void GUITabSheet::init()
{
    GUITabSheetBehavior::init();
    _styleGUITabSheet = StyleFactory::createTabSheetStyle();
    styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = Style::BUTTON_HEIGHT();
}

void GUITabSheet::build()
{
    GUITabSheetBehavior::build();
    // Adds to the owner's padding instead of replacing it: 3 with an outline of 2 becomes 5.
    // drawTabBar() relies on the widened values.
    Padding& padding = styleGUITabSheetBehavior()->padding;
    // Keeps the bar and its tabs away from the edges, by the thickness of the bar's outline.
    for (double* side : {&padding.nT, &padding.nR, &padding.nB, &padding.nL})
        *side += _styleGUITabSheet->nThicknessTabBarOutline;
    if (_styleGUITabSheet->bAlignTabButtonsAtBottom)
        spTabs()->y(getContainerHeight());
    drawTabBar();
}

void GUITabSheet::drawTabBar()
{
    const StyleGUITabSheet& style = *_styleGUITabSheet;
    const Padding& padding = styleGUITabSheetBehavior()->padding;
    const double t = style.nThicknessTabBarOutline;
    _shTabBar = ShapePool::getShape(getContent());
    // Puts the bar at the very back, behind the pages and the tabs.
    getContent()->childIndex(_shTabBar, 0);
    Pen pen(_shTabBar);
    pen.lineStyle(t, style.colorDescrTabBarOutLine.nColor, style.colorDescrTabBarOutLine.nAlpha);
    // A line lies half on each side of its path, hence the inset of t / 2. With an outline of 2
    // and a padding of 2, the path starts at x = 3 and the line covers 2 to 4.
    pen.drawRoundRect(padding.nL + t / 2, spTabs()->y() + padding.nT + t / 2, _width - padding.nL - padding.nR - t,
                      styleGUITabSheetBehavior()->nHeightTabSheetButtonSection - padding.nT - padding.nB - t,
                      style.roundingTabBarBg, style.colorGradDescrTabBarBg);
}

// Makes and labels the button without registering it as a tab; addTab() or a derived sheet does
// that.
Ref<GUITabSheetButton> GUITabSheet::createTabButton(const QString& sTextOrIcon, bool bUseIcon,
                                                    const QString& sAdditionalText) const
{
    Ref<GUITabSheetButton> button =
        _specialButtonDesign ? _specialButtonDesign.make(spTabs()) : ComponentFactory::createTabSheetButton(spTabs());
    button->sContext(sTextOrIcon);
    button->sAdditionalContext(sAdditionalText);
    button->styleGUITabSheetButton()->bShowIconNotText = bUseIcon;
    button->styleGUITabSheetButton()->sAdditionalTextAlignment = _styleGUITabSheet->sAdditionalTextAlignment;
    return button;
}

Ref<KQSprite> GUITabSheet::createTabContent()
{
    // A new sprite starts in front. Taking over the index of the tabs pushes them one step
    // forward, so the page ends up above the bar and earlier pages.
    Ref<KQSprite> content = SpritePool::getSprite(getContent());
    // The page lies behind the tabs.
    getContent()->childIndex(content, getContent()->childIndex(spTabs()));
    if (!_styleGUITabSheet->bAlignTabButtonsAtBottom)
        content->y(styleGUITabSheetBehavior()->nHeightTabSheetButtonSection);
    return content;
}

void GUITabSheet::addTab(const QString& sTextOrIcon, bool bUseIcon, bool bHasSlideshowBG,
                         const QString& sAdditionalText)
{
    const Ref<GUITabSheetButton> button = createTabButton(sTextOrIcon, bUseIcon, sAdditionalText);
    // Must run before the tab is added, since it takes the number of tabs so far as the index of
    // the new one.
    roundOuterCorners(button);
    addTabBtnAndContent(button, createTabContent(), bHasSlideshowBG);
    // The new tab counts by now, so the last one gets no separator: three tabs have two. The
    // button's place is also read after it has been added.
    if (getNumTabs() < styleGUITabSheetBehavior()->numTabs)
        drawSeparator(button->x() + button->width() + styleGUITabSheetBehavior()->nSpaceTabButtons / 2.0);
}

void GUITabSheet::drawSeparator(double x)
{
    const double t = _styleGUITabSheet->nThicknessTabBarOutline;
    Pen pen(spTabs().get());
    // Without caps the line ends exactly at t from the top and bottom of the section, clear of the
    // outline.
    pen.lineStyle(t, _styleGUITabSheet->colorDescrTabBarOutLine.nColor,
                  _styleGUITabSheet->colorDescrTabBarOutLine.nAlpha, LineCaps::None);
    pen.drawLine(x, t, x, styleGUITabSheetBehavior()->nHeightTabSheetButtonSection - t);
}

void GUITabSheet::roundOuterCorners(GUITabSheetButton* button) const
{
    const Rounding& bar = _styleGUITabSheet->roundingTabBarBg;
    Rounding& rounding = button->styleGUITabSheetButton()->rounding;
    // A tab is a little rounder than the bar, so that its corner leaves the outline free.
    const auto inner = [&](double nCorner) {
        return std::max(nCorner + _styleGUITabSheet->nThicknessTabBarOutline * 0.5, 0.0);
    };
    // The first tab gets the bar's left corners and the last its right ones; those between keep
    // their own.
    if (getNumTabs() == 0) {
        rounding.nTL = inner(bar.nTL);
        rounding.nBL = inner(bar.nBL);
    } else if (getNumTabs() == styleGUITabSheetBehavior()->numTabs - 1) {
        rounding.nTR = inner(bar.nTR);
        rounding.nBR = inner(bar.nBR);
    }
}

double GUITabSheet::getContainerHeight() const
{
    return _height - styleGUITabSheetBehavior()->nHeightTabSheetButtonSection;
}

double GUITabSheet::getTabContainerHeight(int nIndex) const
{
    constexpr double BelowSlides = 6, BelowOthers = 12;
    const GUIButtonBehavior* button = getTabButton(nIndex);
    // An index without a button counts as a page without a slide show.
    const bool bSlideshow = button && button->styleGUIButtonBehavior()->bHasSlideshowBackground;
    // A height of 252.4 is cut to 252, which leaves 246 for a slide show and 240 for other
    // content.
    return std::floor(getContainerHeight()) - (bSlideshow ? BelowSlides : BelowOthers);
}
