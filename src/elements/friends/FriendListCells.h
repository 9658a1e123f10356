#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"

class Data_v_avatar;
class GUIAvatar;
class GUIClickLayer;
class GUIFlag;
class GUIOnlineStatus;

struct CellFriendList {
    QString sTextMain = {};
    QString sTextSub = {};
    // Whether the first line stands alone in the middle of the cell, without a picture.
    bool bAlone = false;
    // The value by which the column is sorted, if not by the first line.
    Value sort = {};
    // The code of the country.
    QString sCcode = {};

    // The club's emblem, and all clubs of its manager, which a tap on the cell names. Set only for a club.
    Ref<Data_v_avatar> dataAvatar = {};
    Value aClubs = {};
    // Whether the manager is online. Set only for a manager.
    bool bOnline = false;

    operator Value() const;
};

// A cell that shows a CellFriendList: two lines of text, or one in the middle of the height, beside a picture.
class GUIDataGridCell_TwoLines : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    static Value keyOf(const Value& oValue) { return oValue[oValue.has(u"sort"_s) ? u"sort"_s : u"sTextMain"_s]; }

protected:
    static constexpr double Edge = 12, Top = 8, Gap = 8;

    // Builds the lines between x and nRight. The second one begins at xSub, which may be further left.
    void buildLines(double x, double nRight, double xSub);
    bool hasTwoLines() const;
    bool bIsAlone() const;

private:
    Ref<GUIText> _txtMain;
    Ref<GUIText> _txtSub;
    // Takes the place of both lines if the first one stands alone.
    Ref<GUIText> _txtAlone;
};

// A cell with a club, its emblem, and its country if there is one.
class GUIDataGridCell_FriendListClub : public GUIDataGridCell_TwoLines {
public:
    using GUIDataGridCell_TwoLines::GUIDataGridCell_TwoLines;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIAvatar> _avatar;
    Ref<GUIFlag> _flag;
    Ref<GUIClickLayer> _clickLayer;
};

// A cell with a league and the club's place in it.
class GUIDataGridCell_FriendListLeague : public GUIDataGridCell_TwoLines {
public:
    using GUIDataGridCell_TwoLines::GUIDataGridCell_TwoLines;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIFlag> _flag;
};

// A cell with a manager, and whether he is online.
class GUIDataGridCell_FriendListManager : public GUIDataGridCell_TwoLines {
public:
    using GUIDataGridCell_TwoLines::GUIDataGridCell_TwoLines;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIOnlineStatus> _online;
    Ref<GUIFlag> _flag;
};
