#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIImage;
class GUIText;

// An icon beside a text, or one of them. The record:
//
//     sText, or sLocaId with oReplace     the text, by which the column is also sorted
//     sUrl                                the icon; sorts where there is no text
//     nColor                              of both; with bTintIcon false only of the text
//     sAlign                              the side on which the icon stands
//     sTextAlign                          of the text in the room that is left to it
//     nMargin
//     bClickable                          taps are told by CellClickEvent::EVENT
//     bShowTextAndIcon                    false: both lie in the middle, for a screen that shows one of them at a time
//     bHideIconOnDefault                  true: that is the text at first
//     bReAlignText                        true: a text without an icon is aligned by sAlign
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
