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

// The cell with the footballer of a row in a squad's list. Its value is a CellPlayer. If there is nobody, the value can
// be a plain text that says why.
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
    // Draws the mark which says whether the footballer is on the pitch or on the bench. The list calls this when that
    // has changed.
    void updateFieldIndicator();

    // Sets whether the jersey can be dragged from here. At first it can. Only for cells with a drag manager.
    void bIsDraggable(bool bIsDraggable);

    const Ref<Data_v_player_master>& dataPlayer() const { return _dataPlayer; }
    // Returns the slot of the jersey; nullptr without a drag manager.
    const Ref<GUIDragTargetSlotJersey>& jerseySlot() const { return _jerseySlot; }
    // Puts a jersey into the slot, from which it can be dragged. While that is in the line-up, the slot is empty.
    void fillSlot(bool bWithJersey);

protected:
    // Where the parts of a row stand that is not narrow. The extras are a flag, the sign of a note, and a slot that
    // glows when it could take what is dragged.
    struct Layout {
        QPointF jersey;
        double nJerseyHeight;
        // The line between the jersey and the rest, and where the rest begins.
        double xLine, nLine, xRest;
        double yName, yTalent;
        bool bHasExtras;
    };
    virtual Layout layout() const;

    void build() override;
    void onDestroy() override;

private:
    void buildJersey();
    void showParts(bool bShow);
    // Shows that there is nobody, and why, if that is known.
    void showNobody(const QString& sReason);
    void showNoteSign();
    void buildSlot(GUIDragManager* manager);
    void drawGrip();
    void onSlotChange();

    // Whether the row is too low for all parts.
    bool _bNarrow = false;
    Layout _layout = {};
    Ref<Data_v_player_master> _dataPlayer;
    Ref<GUIJersey> _jersey;
    Ref<GUIText> _txtName;
    // The text that says why there is nobody.
    Ref<GUIText> _txtNobody;
    Ref<GUIFlag> _flag;
    Ref<GUITalentBar> _talentBar;
    Ref<GUISimpleTalentIcon> _talentIcon;
    // The sign that the player has written a note about the footballer.
    Ref<GUIImage> _noteSign;
    // The grip at the left edge, which is shown while the jersey can be dragged from here.
    Ref<Shape> _shGrip;
    // The marks of a place in the line-up, and of a footballer who belongs to another club.
    Ref<Shape> _shMarks;
    Ref<GUIDragTargetSlotJersey> _jerseySlot;
    Weak<GUIDragManager> _dragManager;
};
