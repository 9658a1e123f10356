#pragma once

#include "core/ui/elements/GUIElement.h"
#include "elements/stadium/ArenaParts.h"
#include "runtime/display/Filter.h"

class Data_club_building;
class ElementMouseEvent;
class GUIClickLayer;
class GUIImage;

class StyleGUIArenaPartSelection : public Object {
public:
    // Whether the whole selection has a shadow.
    bool bAddFilter = false;
    DropShadowFilter filterDropShadow = {
        .distance = 2, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 6, .blurY = 6};
    // Whether the pins of parts that are worked on hop now and then.
    bool bAnimateIndicators = true;
    // The shadow of each pin, shown only while the player has filters on.
    DropShadowFilter fShadow = {.distance = 3,
                                .angle = 90,
                                .color = 0x000000,
                                .alpha = 0.3,
                                .blurX = 6,
                                .blurY = 8,
                                .strength = 1,
                                .quality = 1};

    struct Look {
        Rgb nColorTop;
        Rgb nColorWallDark;
        Rgb nColorWallLight;
        double nHeight;
    };
    Look unselected = {0xDDDDDD, 0x999999, 0xC2BFC1, 8};
    Look selected = {0x2C95E0, 0x3C5387, 0x466DAB, 12};
};

// The player's arena in small, from which he picks one of the ArenaParts. Each shows its level, and a pin when it needs
// care or is worked on. It follows the news. A tap on a part, also on the selected one, is told by
// ElementMouseEvent::CLICK_EVENT.
class GUIArenaPartSelection : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Selects a part, without an event.
    void selectArenaPart(int nPart);
    // The selected part; -1 before the first selection.
    int nCurrentSelectedPart() const { return _nCurrentSelectedPart; }

    const Ref<StyleGUIArenaPartSelection>& styleGUIArenaPartSelection() const { return _styleGUIArenaPartSelection; }
    void styleGUIArenaPartSelection(const Ref<StyleGUIArenaPartSelection>& style)
    {
        _styleGUIArenaPartSelection = style;
    }

protected:
    void init() override;
    void build() override;

private:
    struct PartView {
        Ref<GUIClickLayer> area;
        Ref<GUIImage> level;
        Ref<GUIImage> pin;
    };

    void drawPart(int nPart);
    // Shows the levels and the pins of all parts anew.
    void setCurrentCondition();
    void showLevel(int nPart, const Data_club_building& building);
    void colorLevel(int nPart);
    void showPin(int nPart, const Data_club_building& building);
    // Makes a picture on a part. Its corner stands at that distance from the part's middle.
    Ref<GUIImage> makeImage(int nPart, const QPointF& fromMiddle, const QSizeF& size) const;
    void onClick(const ElementMouseEvent& event);

    // Return the width and the height of the cells in which the shapes of the parts are given.
    double cellWidth() const;
    double cellHeight() const;

    std::array<PartView, ArenaParts::NAMES.size()> _parts;
    int _nCurrentSelectedPart = -1;
    Ref<StyleGUIArenaPartSelection> _styleGUIArenaPartSelection = make<StyleGUIArenaPartSelection>();
};
