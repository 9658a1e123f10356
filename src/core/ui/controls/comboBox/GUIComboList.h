#pragma once

#include "core/ui/controls/comboBox/GUIComboBoxTextElement.h"

class GUIBlittedScrollPane;
class Shape;

class StyleGUIComboList : public Object {
public:
    using ClassElement = Class<GUIComboBoxElement(KQSprite*, const Value&)>;

    // Whether the list opens downwards, and not upwards.
    bool bIsScrolledDown = true;
    // The number of options in view. With more of them the list scrolls.
    int nMaxVisibleElements = 3;
    double nHeightElement = 30;
    // The seconds in which the list opens or closes.
    double nSpeedSlide = 0.75;
    ClassElement classElement = classOf<GUIComboBoxTextElement>();
    // The style that each element gets as "style" in its record.
    Ref<Object> oElementStyle;
};

// The rows that slide out from behind the lower or upper edge of a control as large as this element. A tap on one of
// them tells the control by ElementEvent::SELECT_EVENT, then the list closes.
class GUIComboList : public GUIElement {
public:
    explicit GUIComboList(Sprite* spParent = nullptr, const Ref<StyleGUIComboList>& style = nullptr)
        : GUIElement(spParent),
          _styleGUIComboList(style)
    {}

    void addRow(const Value& oData);
    void deleteRow(int nIndex);
    GUIComboBoxElement* getRow(int nIndex) const;
    int getIndexOf(const GUIElement* row) const;

    // Opens the closed list, or closes the open one. Without rows it stays closed.
    void slide();
    bool bIsExpanded() const { return _bIsExpanded; }

protected:
    void build() override;

private:
    void onRowClicked(const Event& event);
    void onSlid();
    void update();
    double slidePosition() const;

    Ref<StyleGUIComboList> _styleGUIComboList;
    std::vector<Ref<GUIComboBoxElement>> _vElements;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<KQSprite> _spSlideAnchor;
    Ref<Shape> _shMaskList;
    bool _bIsExpanded = false;
};
