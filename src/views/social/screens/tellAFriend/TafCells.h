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

// A friend who has come, as a manager: a CellTafManager.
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

// What an invitation has brought, or a button that deletes one that brings nothing. The value is the invitation.
class GUIDataGridCell_TafRewards : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsText;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;
    // Asks on the screen's bus for an invitation to be deleted, which comes with the message.
    static constexpr Literal TELL_A_FRIEND_DELETE = u"tell_a_friend_delete";

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;

protected:
    void build() override {}

private:
    void buildRewards(const Data_friend_invitation& invitation);
    void onDelete();

    Ref<Data_friend_invitation> _invitation;
    Ref<GUIElement> _content;
    // Whether the player has had the invitation deleted. If it comes once more, the deletion was refused.
    bool _bIsDeleted = false;
    ScreenBus _bus;
};
