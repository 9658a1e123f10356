#pragma once

#include "look/panels/GUI_KQ_TabSheet.h"

class GUIIconButton;

// A tab sheet with more tabs than its bar has room for. Arrows at both ends page through them.
class GUIScrollableTabSheet : public GUI_KQ_TabSheet {
public:
    using GUI_KQ_TabSheet::GUI_KQ_TabSheet;

    // The number of tabs that are seen at once; numTabs of the behaviour's style is that of all. Both must be set
    // before setSize().
    int nNumVisibleButtons = 2;

    void addTab(const QString& sContext, bool bUseIcon = false, bool bHasSlideshowBG = false,
                const QString& sAdditionalText = {}) override;
    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIIconButton> buildArrow(const QString& sIcon, double x, const Rounding& rounding,
                                  void (GUIScrollableTabSheet::*onClick)());
    void onLeft() { showPage(_nPage - 1, Animated); }
    void onRight() { showPage(_nPage + 1, Animated); }
    static constexpr bool Animated = true;
    void showPage(int nPage, bool bAnimated);
    int lastPage() const;
    // Returns the first tab that is seen.
    int firstShown() const;

    Ref<GUIIconButton> _btnLeft;
    Ref<GUIIconButton> _btnRight;
    // The room for tabs between the arrows.
    double _xRow = 0;
    double _nRowWidth = 0;
    int _nPage = 0;
};
