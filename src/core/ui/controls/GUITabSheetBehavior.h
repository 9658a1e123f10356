#pragma once

#include "core/types/Padding.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"

class ElementMouseEvent;

class StyleGUITabSheetBehavior : public Object {
public:
    int nSpaceTabButtons = 0;
    // The number of tabs that share the width of the element.
    int numTabs = 4;
    // The width of each tab; -1 for an equal share of the element's width.
    int nWidthTabSheetButtonSection = -1;
    // The height of each tab, with its padding; -1 for that of the element.
    int nHeightTabSheetButtonSection = -1;
    // Whether the tabs stand one below the other, and not side by side.
    bool bVertical = false;
    Padding padding;
};

// The base of tab sheets: buttons of which one is selected, each with a page that is shown then. Derived classes decide
// what the buttons look like, and where the pages lie.
//
// Each selection sends two events. The first comes at once: ElementEvent::SHOW_EVENT for a page with a slide show
// (bHasSlideshowBG), HIDE_EVENT for any other. CHANGE_EVENT follows a moment later, when the player sees the new page.
class GUITabSheetBehavior : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The value of bInitialSelect for a CHANGE_EVENT without delay.
    static constexpr bool AtOnce = true;
    // Selects a tab. An index without a tab changes nothing. Without bDispatchChangeEvent neither event is sent.
    virtual void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true);
    // Forgets which tab is selected. So the next selection shows its page anew, even if it is the same one.
    void resetCurrentTabIndex() { _nCurrentTabIndex = -1; }
    int nCurrentTabIndex() const { return _nCurrentTabIndex; }
    int getNumTabs() const { return int(_tabs.size()); }

    // Returns the tab's page, into which owners build; nullptr if there is no such tab, or it has no page.
    virtual KQSprite* getTabContent(int nIndex) const;
    GUIButtonBehavior* getTabButton(int nIndex) const;
    // Leaves a page empty until it is first shown. Then funcBuild gets what getTabContent() returns.
    void buildPageWhenShown(int nIndex, const Callback<KQSprite*>& funcBuild);

    const Ref<StyleGUITabSheetBehavior>& styleGUITabSheetBehavior() const { return _styleGUITabSheetBehavior; }

protected:
    void build() override;
    void onDestroy() override;

    // Adds a tab with its page. A button that is built already keeps its size and its place.
    void addTabBtnAndContent(GUIButtonBehavior* btnTab, const Ref<KQSprite>& spContent = nullptr,
                             bool bHasSlideshowBG = false);
    void remTabBtnAndContent(GUIButtonBehavior* btnTab);
    void removeAllTabs();
    void swapContentForTabIndex(int nIndex, const Ref<KQSprite>& spContent);

    virtual void onClick(const ElementMouseEvent& event);
    // Sends CHANGE_EVENT after that time, or at once if the style of the selected tab wants no delay.
    void tellChange(double nSecondsUntilSeen);
    void dispatchChangeEvent();

    int indexOf(const Object* btnTab) const;
    // Returns the sprite that holds the buttons.
    const Ref<KQSprite>& spTabs() const { return _spTabs; }

private:
    struct Tab {
        Ref<GUIButtonBehavior> button;
        Ref<KQSprite> content;
        // Builds the page when it is shown for the first time; empty if that is done.
        Callback<KQSprite*> buildPage = {};
    };

    void place(GUIButtonBehavior* btnTab) const;
    // Marks the button of the selected tab and shows its page, or undoes that.
    void showCurrentTab(bool bShow);

    Ref<StyleGUITabSheetBehavior> _styleGUITabSheetBehavior = make<StyleGUITabSheetBehavior>();
    Ref<KQSprite> _spTabs;
    QList<Tab> _tabs;
    int _nCurrentTabIndex = -1;
};
