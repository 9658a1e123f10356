#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUICheckBox;
class GUISimpleContextContainer;
class GUI_KQ_Button;
class StyleGUIText;

struct CellButton {
    // What the button shows: an icon by its path, a text, or a text by its key. Give only one of them.
    QString sIcon = {};
    QString sText = {};
    QString sLocaId = {};

    // The colour of the icon or the text.
    std::optional<Rgb> nColor = {};
    std::optional<double> nIconMargin = {};
    // Whether the button can be tapped. If not, the tooltip says why.
    bool bEnable = true;
    QString sTooltip = {};

    operator Value() const;
};

// A flat button over the whole cell. Its value is a CellButton. A tap sends ElementMouseEvent::CLICK_EVENT on the
// screen's bus, with the cell as its element.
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

struct CellContextButton {
    // The class of the bubble that the button opens. Its arguments are the button, the layer and the data.
    using Bubble = Class<GUISimpleContextContainer(GUIElement*, KQSprite*, const Value&)>;
    Bubble classContext = {};
    // What the bubble is about, such as the row's record. Without it no bubble opens.
    Value data = {};
    // The layer in which the bubble opens; nullptr for the one of all bubbles.
    KQSprite* scopeElement = nullptr;

    operator Value() const;
};

// A button with three dots, which opens a bubble of what can be done with the row. A second tap closes the bubble, and
// ElementEvent::ABORT_EVENT tells so. Its value is a CellContextButton.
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
    void onBubbleClosed();

    Ref<GUI_KQ_Button> _btn;
    CellContextButton::Bubble _classContext;
    Value _oData;
    Ref<KQSprite> _scopeElement;
    Ref<GUISimpleContextContainer> _bubble;
};

struct CellCheckbox {
    std::optional<bool> bSelect = {};
    QString sLabel = {};
    std::optional<bool> bBold = {};
    Ref<StyleGUIText> styleText = {};
    // The text by which the rows are sorted.
    Value sort = {};
    // The box's distance from the left edge.
    std::optional<double> nMarginCheckbox = {};

    operator Value() const;
};

// A check box. Its value is a flag, or a CellCheckbox.
class GUIDataGridCell_Checkbox : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    bool getValue() const;

    // Returns the check box, to which owners listen for changes.
    const Ref<GUICheckBox>& checkbox() const { return _checkbox; }

protected:
    void build() override;

private:
    Ref<GUICheckBox> _checkbox;
};
