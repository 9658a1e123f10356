#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/elements/GUIElement.h"

class Data_arena_building;
class Data_club_building;
class GUIBuildingPreviewThumb;
class GUIText;
class GUI_KQ_ValueBar;
class Shape;

// The base of rows that show a building: its picture, its name, and a handle by which it can be dragged. Derived rows
// add figures.
class GUIBuildingInfo : public GUIElement {
public:
    // The room for the handle, to the left of all else.
    static constexpr int GAP_HANDLE = 10;

    using GUIElement::GUIElement;

    // Shows a building of the club, or the one into which a job turns it. bIsGivenUp says that the player has just
    // thrown the job away, though the record still has it.
    void setData(const Ref<Data_club_building>& building, bool bFadeIn = true, bool bIsGivenUp = false);
    const Ref<Data_club_building>& dataClubBuilding() const { return _dataClubBuilding; }

protected:
    static constexpr double GapLeft = 110, MainBlockWidth = 268;

    void build() override;
    virtual void showFigures() = 0;

    // Draws the surface anew, and the handle with its dots.
    void drawSurface(const ColorGradientDescriptor& gradient, Rgb nDots, bool bWithHandle = true);
    static ColorGradientDescriptor greySurface();

    Ref<GUIText> _txtName;

private:
    // Returns what the job turns the building into; nullptr if it stays what it is.
    Ref<Data_arena_building> jobTarget() const;
    QString title(const Data_arena_building* target) const;

    Ref<Data_club_building> _dataClubBuilding;
    Ref<GUIBuildingPreviewThumb> _thumb;
    Ref<Shape> _shBackground;
};

// A row in the list of the club's buildings: how worn the building is, and how long a repair takes.
class GUIBuildingConditionRow : public GUIBuildingInfo {
public:
    // The condition from which on the builders have nothing to repair.
    static constexpr int GOOD_CONDITION = 80;

    using GUIBuildingInfo::GUIBuildingInfo;

protected:
    void build() override;
    void showFigures() override;

private:
    Ref<GUIText> _txtDuration;
    Ref<GUIText> _txtCondition;
    Ref<GUI_KQ_ValueBar> _barCondition;
};
