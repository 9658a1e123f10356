#include "look/controls/GUIScrollableTabSheet.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GUIIconButton.h"

void GUIScrollableTabSheet::init()
{
    GUI_KQ_TabSheet::init();
    styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = 38;
}

void GUIScrollableTabSheet::build()
{
    GUI_KQ_TabSheet::build();
    const StyleGUITabSheetBehavior& style = *styleGUITabSheetBehavior();
    const Rounding& bar = styleGUITabSheet()->roundingTabBarBg;
    const double nArrowWidth = style.nHeightTabSheetButtonSection / 2.0 + 2;
    _btnLeft = buildArrow(GUIIconButton::ICON_ARROW_LEFT, style.padding.nL, Rounding(bar.nTL, 0, bar.nBL, 0),
                          &GUIScrollableTabSheet::onLeft);
    _btnRight = buildArrow(GUIIconButton::ICON_ARROW_RIGHT, _width - nArrowWidth - style.padding.nR,
                           Rounding(0, bar.nTR, 0, bar.nBR), &GUIScrollableTabSheet::onRight);
    _xRow = _btnLeft->x() + nArrowWidth;
    _nRowWidth = _btnRight->x() - _xRow;
    const Ref<Shape> mask = ShapePool::getShape(getContent());
    Pen(mask).drawRect(_xRow, spTabs()->y(), _nRowWidth, style.nHeightTabSheetButtonSection, 0x000000);
    spTabs()->mask(mask);
    showGroup(0, !Animated);
}

Ref<GUIIconButton> GUIScrollableTabSheet::buildArrow(const QString& sIcon, double x, const Rounding& rounding,
                                                     void (GUIScrollableTabSheet::*onClick)())
{
    const StyleGUITabSheetBehavior& style = *styleGUITabSheetBehavior();
    const double w = style.nHeightTabSheetButtonSection / 2.0 + 2;
    Ref<GUIIconButton> arrow = make<GUIIconButton>(getContent());
    arrow->styleGUIButton()->bDrawBG = false;
    arrow->styleGUIButtonBehavior()->nAlphaDisabled = 0.25;
    arrow->setSize(w, style.nHeightTabSheetButtonSection - style.padding.nT - style.padding.nB);
    arrow->move(x, spTabs()->y() + style.padding.nT);
    Pen(arrow->getContent())
        .drawRoundRect(0, 0, w, arrow->height(), rounding, UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    arrow->setIcon(sIcon);
    arrow->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
    return arrow;
}

void GUIScrollableTabSheet::addTab(const QString& sTextOrIcon, bool bUseIcon, bool bHasSlideshowBG,
                                   const QString& sAdditionalText)
{
    const int nGap = styleGUITabSheetBehavior()->nSpaceTabButtons, nBefore = getNumTabs();
    const Ref<GUITabSheetButton> button = createTabButton(sTextOrIcon, bUseIcon, sAdditionalText);
    const double w = (_nRowWidth - nNumVisibleButtons * nGap) / nNumVisibleButtons;
    button->setSize(w, _btnLeft->height());
    button->move(nGap / 2.0 + nBefore * (w + nGap), styleGUITabSheetBehavior()->padding.nT);
    addTabBtnAndContent(button, createTabContent(), bHasSlideshowBG);
    if (getNumTabs() < styleGUITabSheetBehavior()->numTabs)
        drawSeparator(button->x() + w + nGap / 2.0);
}

int GUIScrollableTabSheet::lastGroup() const
{
    return std::max(styleGUITabSheetBehavior()->numTabs - 1, 0) / nNumVisibleButtons;
}

void GUIScrollableTabSheet::select(int nIndex, bool /*bInitialSelect*/, bool bDispatchChangeEvent)
{
    // A tab that is seen already stays where it is, under the finger.
    const int nFirst = firstShown();
    if (getTabButton(nIndex) && (nIndex < nFirst || nIndex >= nFirst + nNumVisibleButtons))
        showGroup(nIndex / nNumVisibleButtons, !Animated);
    GUI_KQ_TabSheet::select(nIndex, !AtOnce, bDispatchChangeEvent);
}

int GUIScrollableTabSheet::firstShown() const
{
    // The last group is full, too: it begins early enough to end with the last tab.
    return std::max(std::min(_nGroup * nNumVisibleButtons, styleGUITabSheetBehavior()->numTabs - nNumVisibleButtons),
                    0);
}

void GUIScrollableTabSheet::showGroup(int nGroup, bool bAnimated)
{
    constexpr double Seconds = 0.5;
    _nGroup = std::clamp(nGroup, 0, lastGroup());
    const double x = std::floor(_xRow - firstShown() * _nRowWidth / nNumVisibleButtons + 0.5);
    if (bAnimated) {
        animateOrSet(spTabs(), Seconds, {TweenTo::x(x)});
    } else {
        stopTweens(spTabs());
        spTabs()->x(x);
    }
    enableIf(_btnLeft, _nGroup > 0);
    enableIf(_btnRight, _nGroup < lastGroup());
}
