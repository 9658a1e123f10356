#pragma once

#include "look/panels/GUI_KQ_TabSheet.h"

class GUIIconButton;

// A tab sheet with more tabs than its bar has room for. The arrows at both ends lead to the next group of tabs.
class GUIScrollableTabSheet : public GUI_KQ_TabSheet {
public:
    using GUI_KQ_TabSheet::GUI_KQ_TabSheet;

    // The number of tabs that are seen at once; numTabs of the behaviour's style is that of all. Both must be set
    // before setSize().
    int nNumVisibleButtons = 2;

    void addTab(const QString& sTextOrIcon, bool bUseIcon = false, bool bHasSlideshowBG = false,
                const QString& sAdditionalText = {}) override;
    // CHANGE_EVENT never comes AtOnce here.
    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIIconButton> buildArrow(const QString& sIcon, double x, const Rounding& rounding,
                                  void (GUIScrollableTabSheet::*onClick)());
    void onLeft() { showGroup(_nGroup - 1, Animated); }
    void onRight() { showGroup(_nGroup + 1, Animated); }
    static constexpr bool Animated = true;
    void showGroup(int nGroup, bool bAnimated);
    int lastGroup() const;
    // Returns the first tab that is seen.
    int firstShown() const;

    Ref<GUIIconButton> _btnLeft;
    Ref<GUIIconButton> _btnRight;
    // The room for tabs between the arrows.
    double _xRow = 0;
    double _nRowWidth = 0;
    // The group of tabs that is seen, from 0. Each has nNumVisibleButtons of them.
    int _nGroup = 0;
};
