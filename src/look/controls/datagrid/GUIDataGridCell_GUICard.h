#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"

class Data_card;
class GUICard;

struct CellGUICard {
    Ref<Data_card> dCardData = {};
    // The two texts, as they are or by their keys.
    QString sText1 = {};
    QString sText2 = {};
    QString sLocaId = {};
    QString sLocaId2 = {};
    // The variables in the texts that come by their keys.
    Value oReplace = {};
    // The value by which the column is sorted, if not by the second text.
    Value sort = {};

    std::optional<bool> bText1Bold = {};
    std::optional<bool> bText2Bold = {};
    // Colour and size class of both texts.
    std::optional<Rgb> nColor = {};
    std::optional<quint32> nTextFormat = {};
    // By how much higher the upper half of the cell is, in whose middle the first text stands.
    double nVerticalMargin1 = 0;
    // By how much the second text begins below the middle of the cell.
    double nVerticalMargin2 = 0;

    operator Value() const;
};

// A small card with two texts beside it, one below the other. The cell's value is a CellGUICard, or one text for both.
class GUIDataGridCell_GUICard : public GUIDataGridCell_Text {
public:
    using GUIDataGridCell_Text::GUIDataGridCell_Text;

    void setValue(const Value& oValue) override;
    // Tells the grid that it can't find the sort key in a value: the column is sorted by the second text, which the
    // cell itself has to make first.
    static constexpr std::nullptr_t keyOf = nullptr;
    void setAlign(const QString& sAlign) override;

    const Ref<GUICard>& guiCard() const { return _guiCard; }

protected:
    void build() override;

private:
    // The names under which a CellGUICard has the fields of one line.
    struct Keys {
        QString sText;
        QString sLocaId;
        QString bBold;
    };
    void showLine(GUIText* text, const Value& oValue, const Keys& keys);
    void showCard(const Value& dCardData);

    Ref<GUIText> _txt2;
    Ref<GUICard> _guiCard;
};
