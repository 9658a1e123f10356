#pragma once

#include "core/style/Style.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

#include <numbers>

class DragEvent;
class ElementMouseEvent;
class GUIButtonBehavior;
class PointerEvent;
class Shape;

class StyleGUIPageScrollBar : public Object {
public:
    static ColorGradientDescriptor gradientDown(Rgb nTop, Rgb nBottom)
    {
        return {{nTop, nBottom}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    }

    int numPages = 3;
    // Whether the first page comes after the last.
    bool bCycle = true;
    // Whether a tap turns to the page that it hits. Otherwise it turns by one page in that direction.
    bool bExactJump = true;
    // The index of the page that has a wrench in place of its dot; -1 for none.
    int nIndexSettingsTab = -1;

    double nWidthLeftRightButtons = 30;
    double nThicknessLeftRightOutline = 1;
    ColorGradientDescriptor colorGradDescrLeftRightOutline = gradientDown(0, 0);
    ColorGradientDescriptor colorGradDescrLeftRight =
        gradientDown(UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT, UtilsColor::COLOR_GRAY_MIDDLE);
    ColorGradientDescriptor colorGradDescrTriangle = gradientDown(0x555555, 0x222222);
    Rounding roundingLeftRigth;

    double nThicknessPaneOutline = 1;
    ColorGradientDescriptor colorGradDescrPaneOutline = gradientDown(0x333333, 0);
    ColorGradientDescriptor colorGradDescrPaneBG = gradientDown(0x444444, 0x222222);

    // The gap between the thumb and the pane's edges.
    double nMarginThumb = 2;
    double nThicknessThumbOutline = 1;
    ColorGradientDescriptor colorGradDescrThumbOutline = gradientDown(0x333333, 0x222222);
    ColorGradientDescriptor colorGradDescrThumb = gradientDown(0x888888, 0x666666);
    Rounding roundingThumb;
    // How bright the thumb is under the finger. Only the blue factor counts, and is taken for all colours.
    ColorTransform colorTransformRollOverThumb = Style::COLORTRANSFORM_ROLLOVER();
};

// Turns pages: by arrows at both ends, a tap on a page's dot, or the thumb that stands on the current one.
// ElementEvent::CHANGE_EVENT tells of each new page, also of the first one when the bar is built.
class GUIPageScrollBar : public GUIElement {
public:
    using GUIElement::GUIElement;
    static Ref<StyleGUIPageScrollBar> createStyle() { return make<StyleGUIPageScrollBar>(); }

    int nCurrentPos() const { return _nCurrentPos; }
    // Turns to a page. bMoveThumb is false while the player moves the thumb himself.
    void setPosition(int nNewPosition, bool bMoveThumb = true);
    // Returns where the player has dragged the thumb: 1.5 is in the middle between page 1 and page 2.
    double nExactPos() const { return _nExactPos; }
    // Returns "left" or "right" after a tap on an arrow, else an empty text.
    const QString& sLastDir() const { return _sLastDir; }
    void sLastDir(const QString& sLastDir) { _sLastDir = sLastDir; }

    const Ref<StyleGUIPageScrollBar>& styleGUIPageScrollBar() const { return _styleGUIPageScrollBar; }
    void styleGUIPageScrollBar(const Ref<StyleGUIPageScrollBar>& style) { _styleGUIPageScrollBar = style; }

protected:
    void init() override;
    void build() override;

private:
    void buildPane();
    Ref<GUIButtonBehavior> buildArrow(bool bRight);
    void buildThumb();
    void drawIndicator(Shape* shape, int nPage, bool bSelected);
    double nWidthPage() const;
    double xOfPage(int nPage) const;

    void onArrowClick(const ElementMouseEvent& event);
    void onPaneClick(const PointerEvent& event);
    void onDrag(const DragEvent& event);
    void onRollOver();
    void onRollOut();

    Ref<StyleGUIPageScrollBar> _styleGUIPageScrollBar;
    Ref<GUIButtonBehavior> _btnLeft;
    Ref<GUIButtonBehavior> _btnRight;
    // The bar between the arrows.
    Ref<KQSprite> _spPane;
    Ref<KQSprite> _spThumb;
    // The dot of the current page, in another colour. It lies over the page's usual dot.
    Ref<Shape> _shSelected;
    int _nCurrentPos = -1;
    double _nExactPos = 0;
    QString _sLastDir = u""_s;
};
