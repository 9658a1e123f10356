#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"
#include "game/rules/UtilsViewScreen.h"

#include <numbers>

class ElementMouseEvent;
class GUIMenuPoint;
class Shape;

class StyleGUIMenuBar : public Object {
public:
    int nBackgroundFillMeshSize = 4;
    Rgb nColorFillLight = 0x96AC1A;
    Rgb nColorFillDark = 0x62740E;
    ColorGradientDescriptor colorGradDescrHighlight = {{0xD4D4D4}, {0.6}, {0}, std::numbers::pi / 2};
    ColorGradientDescriptor colorGradDescrOverlay = {{0, 0, 0}, {0, 0.1, 0.35}, {0, 130, 255}, std::numbers::pi / 2};
    ColorGradientDescriptor colorGradDescrSeperator = {{0xFFFFFF, 0xFFFFFF}, {0.6, 0}, {0, 150}, std::numbers::pi / 2};
    // The background and the highlight have both of these filters.
    GlowFilter innerGlowFilter = {
        .color = 0, .alpha = 0.5, .blurX = 10, .blurY = 10, .strength = 1, .quality = 2, .inner = true};
    DropShadowFilter dropShadowFilter = {.distance = 4,
                                         .angle = 90,
                                         .color = 0,
                                         .alpha = 0.4,
                                         .blurX = 5,
                                         .blurY = 5,
                                         .strength = 1,
                                         .quality = 2,
                                         .inner = true};
};

// A row of menu points. A tap on one of them leads to its screen, as soon as the player may leave the current one. The
// bar then sends ElementMouseEvent::CLICK_EVENT.
class GUIMenuBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whether there are a background and a highlight. To be set before setSize().
    bool bDrawBG = true;
    bool bShowHighlight = true;
    // Whether this is the menu of the player's own club. There a tap on the point of the current screen does nothing.
    // In the menu of another club it only marks the point.
    bool bIsUserMenu = true;
    Rgb nColorLabels = UtilsColor::COLOR_WHITE;
    // The number of points that the bar has room for.
    int numMaxMenuPoints = 8;
    // The data with which the screens are opened.
    Value oData;

    // Adds a point for each context, such as "team_transfers". A tap opens the screen of the same index. Without
    // screens the bar only tells of the tap.
    void setMenuPoints(const QStringList& aContexts, const QList<ScreenClass>& vectScreens = {});

    // Notes which point is the current one, but does not mark it: highlightMenuPoint() does. -1 stands for none, and
    // also takes the mark away.
    void select(int nIndex);
    // Marks the point, and lets the button appear that leads home from its screen.
    void highlightMenuPoint(int nIndex);
    void resetHighlight();
    // Returns the index of the screen's point; -1 if there is none.
    int indexOf(const ClassId& classScreen) const;

    int nCurrentIndex() const { return _nCurrentIndex; }
    const QList<Ref<GUIMenuPoint>>& vectMenuPoints() const { return _vectMenuPoints; }

    const Ref<StyleGUIMenuBar>& styleGUIMenuBar() const { return _styleGUIMenuBar; }
    void styleGUIMenuBar(const Ref<StyleGUIMenuBar>& style) { _styleGUIMenuBar = style; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void onPoint(const ElementMouseEvent& event);
    void changeMenuScreen();
    bool isScreenOpen(int nIndex) const;

    Ref<StyleGUIMenuBar> _styleGUIMenuBar = make<StyleGUIMenuBar>();
    Ref<Shape> _shHighlight;
    Ref<Shape> _shEdges;
    QList<Ref<GUIMenuPoint>> _vectMenuPoints;
    QList<ScreenClass> _vectScreens;
    int _nCurrentIndex = -1;
    // The index of the point to which the player wants to go.
    int _nTarget = -1;
};
