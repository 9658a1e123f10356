#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_friend_invitation;
class Data_v_avatar;
class GUIAvatar;
class GUIInstantRequester;
class GUIProfileActivityIndicator;
class GUIText;

struct CellTafManager {
    Ref<Data_v_avatar> avatar = {};
    QString alias = {};
    Value activity_status = {};

    operator Value() const;
};

// Shows a friend who has joined: his crest, his name, and how active he is. The value is a CellTafManager.
class GUIDataGridCell_TafManager : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIAvatar> _avatar;
    Ref<GUIText> _txtAlias;
    Ref<GUIProfileActivityIndicator> _activity;
};

// Shows the bonuses that an invitation has brought. If it can't bring any, a button that deletes it stands in their
// place. The value is the invitation.
class GUIDataGridCell_TafRewards : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;
    // Asks on the screen's bus for an invitation to be deleted. Data: the invitation.
    static constexpr Literal TELL_A_FRIEND_DELETE = u"tell_a_friend_delete";

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    // There is nothing to build before setValue() knows the invitation.
    void build() override {}

private:
    void buildRewards(const Data_friend_invitation& invitation);
    void onDelete();

    Ref<Data_friend_invitation> _invitation;
    Ref<GUIElement> _content;
    // Whether the player has asked to delete the invitation. If the cell is given it again afterwards, that was
    // refused.
    bool _bAskedToDelete = false;
    ScreenBus _bus;
};
