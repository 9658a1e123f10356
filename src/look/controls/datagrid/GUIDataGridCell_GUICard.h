#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"

class GUICard;

// A small card with two texts beside it. The record has dCardData; sText1 and sText2, or texts by key as sLocaId and sLocaId2
// with oReplace; bText1Bold and bText2Bold; nColor and nTextFormat for both; and nVerticalMargin1 and nVerticalMargin2, by
// which they are further down. The column is sorted by the second text, or by sort.
class GUIDataGridCell_GUICard : public GUIDataGridCell_Text {
public:
    using GUIDataGridCell_Text::GUIDataGridCell_Text;

    void setValue(const Value& oValue) override;
    // Only the second text tells.
    static constexpr std::nullptr_t keyOf = nullptr;
    void setAlign(const QString& sAlign) override;

    const Ref<GUICard>& guiCard() const { return _guiCard; }

protected:
    void build() override;

private:
    // Of one line in the record.
    struct Keys {
        QString sText;
        QString sLocaId;
        QString bBold;
        QString nDown;
    };
    void showLine(GUIText* text, const Value& oValue, const Keys& keys, double y);
    void showCard(const Value& dCardData);

    Ref<GUIText> _txt2;
    Ref<GUICard> _guiCard;
};
