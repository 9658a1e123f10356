#pragma once

#include "core/ui/container/GUITabSheet.h"

class StyleGUI_KQ_TabSheet : public Object {
public:
    // The icon of each tab while it is selected, and while it isn't. A tab without an entry keeps its icon.
    QStringList aIconsSelected;
    QStringList aIconsUnselected;
};

// The game's tab sheet, whose tabs can be switched off.
class GUI_KQ_TabSheet : public GUITabSheet {
public:
    using GUITabSheet::GUITabSheet;

    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

    // Disables a tab. With a text, a tap on it says why.
    void disableTabButton(int nIndex, const QString& sTooltip = {}) { getTabButton(nIndex)->disable(sTooltip); }
    void enableTabButton(int nIndex) { getTabButton(nIndex)->enable(); }
    // Changes the icon of a tab that has one.
    void loadTabIcon(int nIndex, const QString& sUrl);

    const Ref<StyleGUI_KQ_TabSheet>& styleGUI_KQ_TabSheet() const { return _styleGUI_KQ_TabSheet; }

    static Ref<StyleGUITabSheet> createStyle();

private:
    Ref<StyleGUI_KQ_TabSheet> _styleGUI_KQ_TabSheet = make<StyleGUI_KQ_TabSheet>();
};
