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
    // The drag manager with which the jersey can be dragged from here into a line-up, and back; nullptr for none.
    Ref<GUIDragManager> dragManager = {};

    operator Value() const;
};

// Names the footballer of a row in a squad's list: a CellPlayer. A plain text in its place says why there is nobody.
class GUIDataGridCell_Player : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;

    void setValue(const Value& oValue) override;
    // Returns the number on the shirt, by which the column is sorted.
    static Value keyOf(const Value& oValue);

    // Shows the cards that count in matches of this type.
    void setPlayerStatusByMatchType(const QString& sMatchType);
    // Updates the mark of the footballer's place in the line-up. Must follow each change of that place.
    void updateFieldIndicator();

    // Sets whether the jersey can be dragged from here while it lies here. In a list with a drag manager all can at
    // first.
    void bIsDraggable(bool bIsDraggable);

    const Ref<Data_v_player_master>& dataPlayer() const { return _dataPlayer; }
    // Returns the slot of the jersey; nullptr without a drag manager.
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
