#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUICheckBox;
class GUISimpleContextContainer;
class GUI_KQ_Button;

// A flat button over the whole cell. Its taps are told on the screen's bus, by ElementMouseEvent::CLICK_EVENT with the cell as its
// element. The record has one of sIcon, sText and sLocaId; nColor and nIconMargin; and bEnable, which as false disables the
// button, with sTooltip to say why.
class GUIDataGridCell_Button : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    void setIcon(const QString& sIcon);

protected:
    void build() override;

private:
    void onButton();

    Ref<GUI_KQ_Button> _btn;
    ScreenBus _screenBus;
};

// Which bubble a row's button opens, as a value: a class made from the button, the layer and the row's data.
//
//     {u"classContext"_s, make<ContextClass>(classOf<GUIFriendContext>())}
struct ContextClass : Object {
    using Bubble = Class<GUISimpleContextContainer(GUIElement*, KQSprite*, const Value&)>;
    explicit ContextClass(const Bubble& bubble) : bubble(bubble) {}
    const Bubble bubble;
};

// A button with three dots that opens a bubble of what can be done with the row. The record has classContext, see above, data
// for the bubble, and scopeElement, the layer for it, if that is not the one of all bubbles.
class GUIDataGridCell_ContextButton : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    const Value& oData() const { return _oData; }

protected:
    void build() override;

private:
    void onButton();
    void closeBubble();
    void onBubbleClosed();

    Ref<GUI_KQ_Button> _btn;
    Ref<ContextClass> _classContext;
    Value _oData;
    Ref<KQSprite> _scopeElement;
    Ref<GUISimpleContextContainer> _bubble;
    ScreenBus _screenBus;
};

// A check box: a flag, or a record with bSelect, sLabel, bBold, styleText, sort, and nMarginCheckbox for its distance from the
// left.
class GUIDataGridCell_Checkbox : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    bool getValue() const;

    // Its owner hears of its changes.
    const Ref<GUICheckBox>& checkbox() const { return _checkbox; }

protected:
    void build() override;

private:
    Ref<GUICheckBox> _checkbox;
};
