#pragma once

#include "core/ui/container/GUITabSheet.h"

class StyleGUI_KQ_TabSheet : public Object {
public:
    // By tab. Where there is none, an icon stays as it is.
    QStringList aIconsSelected;
    QStringList aIconsUnselected;
};

// The game's tab sheet, whose tabs can be switched off.
class GUI_KQ_TabSheet : public GUITabSheet {
public:
    using GUITabSheet::GUITabSheet;

    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

    // With a text, a tap says why.
    void disableTabButton(int nIndex, const QString& sTooltip = {}) { getTabButton(nIndex)->disable(sTooltip); }
    void enableTabButton(int nIndex) { getTabButton(nIndex)->enable(); }
    // Of a tab that has one.
    void loadTabIcon(int nIndex, const QString& sUrl);

    const Ref<StyleGUI_KQ_TabSheet>& styleGUI_KQ_TabSheet() const { return _styleGUI_KQ_TabSheet; }

    static Ref<StyleGUITabSheet> createStyle();

private:
    Ref<StyleGUI_KQ_TabSheet> _styleGUI_KQ_TabSheet = make<StyleGUI_KQ_TabSheet>();
};
