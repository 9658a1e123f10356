#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/elements/GUIElement.h"

#include <numbers>

class Data_arena_building;
class Data_building_upgrades;
class Data_club_building;
class GUIMovie;
class Shape;

class GUIStyleBuildingPreviewThumb : public Object {
public:
    bool bBackground = true;
    // Whether the background has an outline.
    bool bOutline = false;
    LineStyleDescriptor nColorOutline = {1, 0x999999};
    ColorGradientDescriptor nColorBackground = {{0xFFFFFF, 0xD8D8D8}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    // The gap between a large picture and each edge. Small pictures fill the box.
    double nOffset = 2;
    // Whether the picture casts a shadow, which is drawn only while the player has filters on.
    bool bDropShadow = false;
    DropShadowFilter fDropShadow = {.distance = 3,
                                    .angle = 90,
                                    .color = 0x000000,
                                    .alpha = 0.5,
                                    .blurX = 6,
                                    .blurY = 6,
                                    .strength = 1,
                                    .quality = 2};
};

// The box with the picture of a building, a part of the arena, or an upgrade:
//
//     _previewBuilding = make<GUIBuildingPreviewThumb>(this);
//     _previewBuilding->setSize(82, 46);
//     _previewBuilding->loadMovie(buildingThumb(*building, ThumbSize::Small));
class GUIBuildingPreviewThumb : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows another picture. An empty path changes nothing.
    void loadMovie(const QString& sMovie);

    // Returns the style, which can be changed or replaced before setSize().
    const Ref<GUIStyleBuildingPreviewThumb>& styleGUIStyleBuildingPreviewThumb() const { return _style; }
    void styleGUIStyleBuildingPreviewThumb(const Ref<GUIStyleBuildingPreviewThumb>& style) { _style = style; }
    const Ref<GUIMovie>& imgBuilding() const { return _imgBuilding; }

protected:
    void init() override;
    void build() override;

private:
    void fillBox();
    void paint();

    Ref<GUIStyleBuildingPreviewThumb> _style = make<GUIStyleBuildingPreviewThumb>();
    Ref<Shape> _shImageBG;
    Ref<GUIMovie> _imgBuilding;
    // The mask that rounds the corners of a small picture; nullptr for a large one.
    Ref<Shape> _shMask;
};

// The size of a picture.
enum class ThumbSize {
    // For lists. These pictures have a ground of their own.
    Small,
    // For details.
    Large
};

// Return the path of a picture; a null text where there is none.
QString buildingThumb(const Data_arena_building& building, ThumbSize size);
QString buildingThumb(const Data_club_building& building, ThumbSize size);
QString upgradeThumb(const Data_building_upgrades& upgrade, ThumbSize size);
