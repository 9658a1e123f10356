#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_v_player_master;
class GUIDragManager;
class GUIDragTargetSlotJersey;
class GUIFlag;
class GUIImage;
class GUIJersey;
class GUISimpleTalentIcon;
class GUITalentBar;
class GUIText;
class Shape;

struct CellPlayer {
    Ref<Data_v_player_master> dataPlayer = {};
    // With one his jersey can be dragged from here into a line-up, and back.
    Ref<GUIDragManager> dragManager = {};

    operator Value() const;
};

// Who a row of a squad's list is about: a CellPlayer. A text says why there is nobody.
class GUIDataGridCell_Player : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    // The number on his shirt.
    static Value keyOf(const Value& oValue);

    // For the cards that count in that match.
    void setPlayerStatusByMatchType(const QString& sMatchType);
    // After his place in the line-up has changed.
    void updateFieldIndicator();

    // Only while he stands here; a list that he can be dragged from begins with all of them.
    void bIsDraggable(bool bIsDraggable);

    const Ref<Data_v_player_master>& dataPlayer() const { return _dataPlayer; }
    // None without a manager.
    const Ref<GUIDragTargetSlotJersey>& jerseySlot() const { return _jerseySlot; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildJersey();
    void showParts(bool bShow);
    void showNote();
    void buildSlot(GUIDragManager* manager);
    void drawGrip();
    void onSlotChange();

    bool _bNarrow = false;
    Ref<Data_v_player_master> _dataPlayer;
    Ref<GUIJersey> _jersey;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtNobody;
    Ref<GUIFlag> _flag;
    Ref<GUITalentBar> _talentBar;
    Ref<GUISimpleTalentIcon> _talentIcon;
    Ref<GUIImage> _note;
    Ref<Shape> _shGrip;
    Ref<Shape> _shMarks;
    Ref<GUIDragTargetSlotJersey> _jerseySlot;
    Weak<GUIDragManager> _dragManager;
};
