#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_transferplayer;
class GUIFlag;
class GUIIconJersey;
class GUIImage;
class GUITalentBar;
class GUIText;

// The cells of the transfer market's lists. keyOf() returns what a list sorts a value by.

// Shows who is on offer. The colour and the icon of his shirt tell whether the club watches him, leads with its bid or
// was outbid. The value is a Data_transferplayer; anything else leaves the cell empty.
class GUIDataGridCell_TransferPlayer : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue);

protected:
    void build() override;

private:
    Ref<GUIIconJersey> _jersey;
    Ref<GUITalentBar> _talentBar;
    Ref<GUIFlag> _flag;
    Ref<GUIText> _txtName;
};

// Shows the highest bid, and how many there were. The colour tells whether the club leads with its own or was outbid.
// The value is a Data_transferplayer.
class GUIDataGridCell_TransferOffer : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue);

protected:
    void build() override;

private:
    Ref<GUIText> _txtOffer;
    Ref<GUIText> _txtBids;
};

// Shows how long an auction still runs, or how it has ended. The value is a Data_transferplayer.
class GUIDataGridCell_TransferCounter : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue);

protected:
    void build() override;

private:
    void onTick();

    Ref<Data_transferplayer> _player;
    Ref<GUIText> _txtTime;
};

struct CellTransferDate {
    qint64 nStamp = 0;
    // The kind of transfer: "bought" or "sold".
    QString sStatus = {};
    Rgb nColor = 0;

    operator Value() const;
};

// Shows when a footballer came or went, from a CellTransferDate.
class GUIDataGridCell_TransferDate : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue);

protected:
    void build() override;

private:
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtDate;
};
