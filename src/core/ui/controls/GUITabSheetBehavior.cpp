#include "core/ui/controls/GUITabSheetBehavior.h"

#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "runtime/time/Tween.h"

void GUITabSheetBehavior::build() { _spTabs = SpritePool::getSprite(getContent()); }

KQSprite* GUITabSheetBehavior::getTabContent(int nIndex) const
{
    return nIndex >= 0 && nIndex < getNumTabs() ? _tabs[nIndex].content.get() : nullptr;
}

GUIButtonBehavior* GUITabSheetBehavior::getTabButton(int nIndex) const
{
    return nIndex >= 0 && nIndex < getNumTabs() ? _tabs[nIndex].button.get() : nullptr;
}

int GUITabSheetBehavior::indexOf(const Object* btnTab) const
{
    const auto tab = std::ranges::find_if(_tabs, [&](const Tab& tab) { return tab.button == btnTab; });
    return tab == _tabs.end() ? -1 : int(tab - _tabs.begin());
}

void GUITabSheetBehavior::addTabBtnAndContent(GUIButtonBehavior* btnTab, const Ref<KQSprite>& spContent,
                                              bool bHasSlideshowBG)
{
    if (!btnTab->bIsBuilt())
        place(btnTab);
    btnTab->styleGUIButtonBehavior()->bHasSlideshowBackground = bHasSlideshowBG;
    btnTab->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITabSheetBehavior::onClick});
    if (spContent)
        spContent->visible(false);
    _tabs.append({btnTab, spContent});
}

void GUITabSheetBehavior::place(GUIButtonBehavior* btnTab) const
{
    const StyleGUITabSheetBehavior& style = *_styleGUITabSheetBehavior;
    const Padding& padding = style.padding;
    const double nShare =
        (_width - (style.numTabs - 1) * style.nSpaceTabButtons - padding.nL - padding.nR) / std::max(style.numTabs, 1);
    const double w = style.nWidthTabSheetButtonSection == -1 ? nShare : style.nWidthTabSheetButtonSection;
    const double hSection = style.nHeightTabSheetButtonSection == -1 ? _height : style.nHeightTabSheetButtonSection;
    const double h = hSection - padding.nT - padding.nB;
    btnTab->styleGUIButtonBehavior()->sTooltipAlign =
        style.bVertical ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::BOTTOM;
    btnTab->setSize(w, h);
    const int n = getNumTabs();
    btnTab->move(padding.nL + (style.bVertical ? 0 : n * (w + style.nSpaceTabButtons)),
                 padding.nT + (style.bVertical ? n * (h + style.nSpaceTabButtons) : 0));
}

void GUITabSheetBehavior::remTabBtnAndContent(GUIButtonBehavior* btnTab)
{
    const int nIndex = indexOf(btnTab);
    if (nIndex < 0)
        return;
    Tab tab = _tabs.takeAt(nIndex);
    tab.button->destroy();
    if (tab.content)
        giveBack(tab.content);
}

void GUITabSheetBehavior::removeAllTabs()
{
    for (const Tab& tab : std::exchange(_tabs, {})) {
        tab.button->destroy();
        if (Ref<KQSprite> content = tab.content)
            giveBack(content);
    }
    _nCurrentTabIndex = -1;
}

void GUITabSheetBehavior::swapContentForTabIndex(int nIndex, const Ref<KQSprite>& spContent)
{
    _tabs[nIndex].content = spContent;
}

void GUITabSheetBehavior::showCurrentTab(bool bShow)
{
    GUIButtonBehavior* const button = getTabButton(_nCurrentTabIndex);
    if (!button)
        return;
    button->highlight(bShow);
    const Ref<KQSprite> content = _tabs[_nCurrentTabIndex].content;
    if (!content)
        return;
    content->visible(bShow);
    if (bShow)
        // Does nothing if the page was built already.
        std::exchange(_tabs[_nCurrentTabIndex].buildPage, {})(content);
}

void GUITabSheetBehavior::buildPageWhenShown(int nIndex, const Callback<KQSprite*>& funcBuild)
{
    if (nIndex == _nCurrentTabIndex)
        funcBuild(_tabs[nIndex].content);
    else
        _tabs[nIndex].buildPage = funcBuild;
}

void GUITabSheetBehavior::select(int nIndex, bool bInitialSelect, bool bDispatchChangeEvent)
{
    if (!getTabButton(nIndex))
        return;
    if (nIndex != _nCurrentTabIndex) {
        showCurrentTab(false);
        _nCurrentTabIndex = nIndex;
        showCurrentTab(true);
    }
    if (!bDispatchChangeEvent)
        return;
    const Ref<GUITabSheetBehavior> held = this;
    const Ref<GUIButtonBehavior> button = getTabButton(nIndex);
    const bool bSlideshow = button && button->styleGUIButtonBehavior()->bHasSlideshowBackground;
    dispatchEvent(ElementEvent(bSlideshow ? ElementEvent::SHOW_EVENT : ElementEvent::HIDE_EVENT, this));
    if (bIsDestroyed())
        return;
    constexpr double UntilSeen = 0.25;
    tellChange(bInitialSelect ? 0 : UntilSeen);
}

void GUITabSheetBehavior::tellChange(double nSecondsUntilSeen)
{
    const GUIButtonBehavior* button = getTabButton(_nCurrentTabIndex);
    if (nSecondsUntilSeen > 0 && button && button->styleGUIButtonBehavior()->bDelayedCall)
        delayedCall(nSecondsUntilSeen, {this, &GUITabSheetBehavior::dispatchChangeEvent});
    else
        dispatchChangeEvent();
}

void GUITabSheetBehavior::dispatchChangeEvent() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }

void GUITabSheetBehavior::onClick(const ElementMouseEvent& event) { select(indexOf(event.element())); }

void GUITabSheetBehavior::onDestroy()
{
    // No CHANGE_EVENT follows once the tab sheet has ended.
    cancelDelayedCalls(this);
    GUIElement::onDestroy();
}
