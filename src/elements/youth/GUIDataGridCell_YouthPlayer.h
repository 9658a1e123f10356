#pragma once

#include "elements/playerlist/GUIDataGridCell_Player.h"

// The cell with the youth player of a row: his jersey, his name and his talent.
class GUIDataGridCell_YouthPlayer : public GUIDataGridCell_Player {
public:
    using GUIDataGridCell_Player::GUIDataGridCell_Player;

protected:
    Layout layout() const override;
};
