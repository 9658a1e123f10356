#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;
class GUIText;

// An icon beside a text, or only one of the two.
struct CellIconText {
    // The text, or its key in the language file and the variables in it. The column is sorted by the text, or by the
    // icon's path where there is no text.
    QString sText = {};
    QString sLocaId = {};
    Value oReplace = {};
    // Only for a GUIDataGridCell_IconHtmlText: the text without its markup. The column is sorted by it.
    Value sort = {};
    // The path of the icon.
    QString sUrl = {};

    // The colour of the text. The icon has it too, unless it has one of its own or bTintIcon is off.
    std::optional<Rgb> nColor = {};
    std::optional<Rgb> nColorIcon = {};
    bool bTintIcon = true;
    // Where the icon stands: "left", "right", or "center" for icon and text that meet in the middle.
    QString sAlign = {};
    // How the text is aligned in the room that the icon leaves.
    QString sTextAlign = {};
    // Only for a GUIDataGridCell_IconHtmlText: where the icon stands. If this is set, sAlign aligns the text, and
    // sTextAlign does nothing.
    QString sIconAlign = {};
    std::optional<double> nMargin = {};
    // Whether taps are told by CellClickEvent::EVENT.
    bool bClickable = false;
    // Whether text and icon stand side by side. If not, they lie over each other in the middle, for a screen that shows
    // one of them at a time.
    bool bShowTextAndIcon = true;
    // Whether the icon is hidden until the screen shows it.
    bool bHideIconOnDefault = false;
    // Whether a text without an icon is aligned by sAlign.
    bool bReAlignText = false;

    operator Value() const;
};

// Shows an icon and a text. Its value is a CellIconText, or a plain text without an icon.
class GUIDataGridCell_IconText : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    void setAlign(const QString& sAlign) override;

    static Value keyOf(const Value& oValue);

    const Ref<GUIText>& txt() const { return _txt; }
    const Ref<GUIImage>& imgIcon() const { return _imgIcon; }

protected:
    void build() override;
    virtual Ref<GUIText> createText();

    void placeSideBySide();
    void placeText(double x, double nWidth);

    Ref<GUIImage> _imgIcon;
    Ref<GUIText> _txt;
    QString _sAlign = GUI_Enum_Alignment::LEFT;

private:
    void showText(const QString& sText, const Value& oValue, bool bIsAlone);
    void showIcon(const QString& sUrl, const Value& oValue);
};

class GUIDataGridCell_IconTextBold : public GUIDataGridCell_IconText {
public:
    using GUIDataGridCell_IconText::GUIDataGridCell_IconText;

protected:
    void build() override;
};
