#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/controls/comboBox/GUIComboList.h"

class Shape;

class StyleGUIComboBoxButton : public Object {
public:
    // The section with the arrow: its width, and its side, "right" or "left".
    double nArrowBackgroundWidth = 30;
    QString sArrowPos = GUI_Enum_Alignment::RIGHT;
    LineStyleDescriptor lineStyle = {1, 0xFFFFFF};

    // The class and the style of the row that shows the selected option. The combo box sets those of its list.
    StyleGUIComboList::ClassElement classElement;
    Ref<Object> oElementStyle;
};

// The part of a combo box that is always seen: the selected option, and an arrow.
class GUIComboBoxButton : public GUIButtonBehavior {
public:
    using GUIButtonBehavior::GUIButtonBehavior;

    // Shows an option.
    void setCurrentElement(const Value& oDisplayingData) { _currElement->setDisplayingData(oDisplayingData); }
    // Turns the arrow to show whether the list is open.
    void showExpanded(bool bIsExpanded);

    void styleGUIComboBoxButton(const Ref<StyleGUIComboBoxButton>& style) { _styleGUIComboBoxButton = style; }

protected:
    void build() override;

private:
    Ref<StyleGUIComboBoxButton> _styleGUIComboBoxButton;
    Ref<GUIComboBoxElement> _currElement;
    Ref<Shape> _shArrow;
};
