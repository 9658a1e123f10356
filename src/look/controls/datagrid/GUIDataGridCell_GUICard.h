#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"

class Data_card;
class GUICard;

struct CellGUICard {
    Ref<Data_card> dCardData = {};
    // Or texts by their keys.
    QString sText1 = {};
    QString sText2 = {};
    QString sLocaId = {};
    QString sLocaId2 = {};
    Value oReplace = {};
    // By which the column is sorted, if not by the second text.
    Value sort = {};

    std::optional<bool> bText1Bold = {};
    std::optional<bool> bText2Bold = {};
    // Of both.
    std::optional<Rgb> nColor = {};
    std::optional<quint32> nTextFormat = {};
    // By which they are further down.
    double nVerticalMargin1 = 0;
    double nVerticalMargin2 = 0;

    operator Value() const;
};

// A small card with two texts beside it: a CellGUICard.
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
