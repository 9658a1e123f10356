#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"
#include "game/rules/UtilsViewScreen.h"

class ElementMouseEvent;
class GUIMenuPoint;
class Shape;

class StyleGUIMenuBar : public Object {
public:
    int nBackgroundFillMeshSize = 4;
    Rgb nColorFillLight = 0x96AC1A;
    Rgb nColorFillDark = 0x62740E;
    ColorGradientDescriptor colorGradDescrHighlight = {{0xD4D4D4}, {0.6}, {0}, M_PI_2};
    ColorGradientDescriptor colorGradDescrOverlay = {{0, 0, 0}, {0, 0.1, 0.35}, {0, 130, 255}, M_PI_2};
    ColorGradientDescriptor colorGradDescrSeperator = {{0xFFFFFF, 0xFFFFFF}, {0.6, 0}, {0, 150}, M_PI_2};
    // The glows of the background and of the highlight.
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

// A row of menu points. A tap on one of them leads to its screen, when the current one may be left, and is told as a
// click of the bar.
class GUIMenuBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whether there are a background and a highlight. Changes count only before setSize().
    bool bDrawBG = true;
    bool bShowHighlight = true;
    // Whether this is the player's own menu, where a tap on the current point stays on its screen. Otherwise the point
    // opens the screen again.
    bool bIsUserMenu = true;
    Rgb nColorLabels = UtilsColor::COLOR_WHITE;
    int numMaxMenuPoints = 8;
    // The data with which the screen is opened.
    Value oData;

    void setMenuPoints(const QStringList& aContexts, const QList<ScreenClass>& vectScreens = {});

    // Notes which entry is the current one, without marking it; -1 stands for none, and takes the mark away.
    void select(int nIndex);
    // Marks the entry, and lets the home button appear.
    void highlightMenuPoint(int nIndex);
    void resetHighlight();
    // Returns the index of the screen's entry; -1 if there is none.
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
    bool isShown(int nIndex) const;

    Ref<StyleGUIMenuBar> _styleGUIMenuBar = make<StyleGUIMenuBar>();
    Ref<Shape> _shHighlight;
    Ref<Shape> _shEdges;
    QList<Ref<GUIMenuPoint>> _vectMenuPoints;
    QList<ScreenClass> _vectScreens;
    int _nCurrentIndex = -1;
    // The entry to which the player wants to go.
    int _nTarget = -1;
};
