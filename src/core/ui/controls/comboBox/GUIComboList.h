#pragma once

#include "core/ui/controls/comboBox/GUIComboBoxTextElement.h"

class GUIBlittedScrollPane;
class Shape;

class StyleGUIComboList : public Object {
public:
    using ClassElement = Class<GUIComboBoxElement(KQSprite*, const Value&)>;

    // Whether the list opens downwards. Otherwise it opens upwards.
    bool bIsScrolledDown = true;
    // The number of options in view. With more of them the list scrolls.
    int nMaxVisibleElements = 3;
    double nHeightElement = 30;
    // The seconds in which the list opens or closes.
    double nSpeedSlide = 0.75;
    ClassElement classElement = classOf<GUIComboBoxTextElement>();
    // The style that each row gets as "style" in its record.
    Ref<Object> oElementStyle;
};

// The rows of a drop-down list. The element itself is as large as the control to which the list belongs: the rows slide
// out below or above it. A tap on a row sends ElementEvent::SELECT_EVENT and closes the list.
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

    // Opens the list if it is closed, and closes it if it is open. Without rows it stays closed.
    void slide();
    bool bIsExpanded() const { return _bIsExpanded; }

protected:
    void build() override;

private:
    void onRowClicked(const Event& event);
    void onSlid();
    void fitToRows();
    double yOfPane() const;

    Ref<StyleGUIComboList> _styleGUIComboList;
    std::vector<Ref<GUIComboBoxElement>> _vElements;
    Ref<GUIBlittedScrollPane> _scrollPane;
    // Holds the pane, and slides with it. The mask shows only what is below or above the control.
    Ref<KQSprite> _spSlideAnchor;
    Ref<Shape> _shMaskList;
    bool _bIsExpanded = false;
};
