#pragma once

#include "look/panels/GUI_KQ_TabSheet.h"

class GUIContextContainer;
class Shape;

// The class of the bubble. Its arguments are the element at which it stands, its layer (nullptr for that of all
// bubbles), and whether it is built at once.
using TabContextClass = Class<GUIContextContainer(GUIElement*, Sprite*, bool)>;

class StyleGUIContextTabSheet : public Object {
public:
    // The end of the bar at which the tab with the dots stands: "left" or "right".
    QString sAlignContextBtn = GUI_Enum_Alignment::LEFT;
    double nWidthContextBtn = 38;
};

// A tab sheet whose bar also has a tab with three dots. It opens a bubble over the open page. When the bubble closes,
// the first page is selected. The tab with the dots has the index 0, so the pages begin at 1.
class GUIContextTabSheet : public GUI_KQ_TabSheet {
public:
    GUIContextTabSheet(Sprite* spParent, const TabContextClass& classContext)
        : GUI_KQ_TabSheet(spParent),
          _classContext(classContext)
    {}

    void addTab(const QString& sContext, bool bUseIcon = false, bool bHasSlideshowBG = false,
                const QString& sAdditionalText = {}) override;
    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

    const Ref<GUIContextContainer>& context() const { return _context; }
    const Ref<StyleGUIContextTabSheet>& styleGUIContextTabSheet() const { return _styleGUIContextTabSheet; }

protected:
    void init() override;
    void build() override;

private:
    void showOpenPage(bool bShow);
    void onChange();
    void onClose();

    const TabContextClass _classContext;
    Ref<GUIContextContainer> _context;
    Ref<Shape> _shDots;
    Ref<StyleGUIContextTabSheet> _styleGUIContextTabSheet = make<StyleGUIContextTabSheet>();
    double _xNextTab = 0;
    // The page that is open, also while the tab with the dots is selected.
    int _nOpenPage = 1;
};
