#pragma once

#include "core/ui/controls/AGUIItemControl.h"

class ElementMouseEvent;
class GUICheckBox;
class StyleGUICheckBox;

class StyleGUIRadioButtonBox : public Object {
public:
    StyleGUIRadioButtonBox();

    // Whether the boxes stand one below the other, with their labels to the right. Otherwise they stand side by side,
    // with their labels below.
    bool bVertical = false;
    // Whether there is a thin red frame around the boxes.
    bool bDrawBackground = false;
    Rgb nTextColor = 0xFFFFFF;
    // The style of all its boxes.
    Ref<StyleGUICheckBox> styleGUICheckBox;
};

// Check boxes of which only one can be ticked. The items are ItemDataLabels, which can't be replaced or deleted.
class GUIRadioButtonBox : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    void enable();
    void disable(const QString& sTooltipDisabled = {});
    // Returns the check box at an index; nullptr beyond the ends.
    GUICheckBox* getCheckBoxAt(int nIndex) const;

    const Ref<StyleGUIRadioButtonBox>& styleGUIRadioButtonBox() const { return _styleGUIRadioButtonBox; }
    void styleGUIRadioButtonBox(const Ref<StyleGUIRadioButtonBox>& style) { _styleGUIRadioButtonBox = style; }

protected:
    void init() override;
    void build() override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doSelectItemAt(int nIndex) override;

private:
    void placeBoxes();
    void onClick(const ElementMouseEvent& event);

    Ref<StyleGUIRadioButtonBox> _styleGUIRadioButtonBox = make<StyleGUIRadioButtonBox>();
    std::vector<Ref<GUICheckBox>> _vectorCheckBoxes;
};
