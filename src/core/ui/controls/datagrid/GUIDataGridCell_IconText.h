#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;
class GUIText;

// An icon beside a text, or only one of the two.
struct CellIconText {
    // The text, as it is or by its key. The column is sorted by it, or by the icon where there is no text.
    QString sText = {};
    QString sLocaId = {};
    Value oReplace = {};
    // The text without its markup, by which a column of GUIDataGridCell_IconHtmlText is sorted.
    Value sort = {};
    // The path of the icon.
    QString sUrl = {};

    // The colour of the text, and with bTintIcon also that of the icon.
    std::optional<Rgb> nColor = {};
    bool bTintIcon = true;
    // The side on which the icon stands.
    QString sAlign = {};
    // How the text is aligned in the room that the icon leaves.
    QString sTextAlign = {};
    // The icon's side in a GUIDataGridCell_IconHtmlText, where sAlign is that of the text.
    QString sIconAlign = {};
    std::optional<double> nMargin = {};
    // Whether taps are told by CellClickEvent::EVENT.
    bool bClickable = false;
    // Whether text and icon stand side by side. If not, both lie in the middle, for a screen that shows one of them at
    // a time.
    bool bShowTextAndIcon = true;
    // Whether the icon is hidden until the screen shows it.
    bool bHideIconOnDefault = false;
    // Whether a text without an icon is aligned by sAlign.
    bool bReAlignText = false;

    operator Value() const;
};

// Shows a text, or a CellIconText.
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

    virtual void placeSideBySide();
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
