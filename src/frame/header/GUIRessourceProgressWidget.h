#pragma once

#include "core/types/ValueBands.h"
#include "frame/header/GUIRessourceWidget.h"

#include <array>
#include <numbers>

class StyleGUIRessourceProgressWidget : public Object {
public:
    // Whether the colour follows the progress: the first colours are shown up to the first of the points, and so on.
    bool bAdjustColorByValue = false;
    std::array<double, 2> nCueValuePoints = {0.25, 0.5};
    std::vector<ColorGradientDescriptor> vectValueBarGradientColorsKQ = ValueBands().vectValueBarGradientColorsKQ;
    std::vector<LineStyleDescriptor> vectValueBarOutlineColorsKQ = {{1, 0x970022}, {1, 0xAA8000}, {1, 0x9E9D24}};

    Rounding rounding = Rounding(2, 2, 2, 2);
    ColorGradientDescriptor colorGradDescrBG = {{0xC0CA33, 0xAFB42B}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrEdge = {1, 0xFFFFFF, 0.7};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0x9E9D24};
};

// An icon with a text and a bar behind it, such as the premium time that is left.
class GUIRessourceProgressWidget : public GUIRessourceWidget {
public:
    // The seconds in which the bar goes the whole way.
    static constexpr double MAX_FADE_TIME = 15;

    using GUIRessourceWidget::GUIRessourceWidget;

    // Shows a progress from 0 to 1.
    void updateProgress(double nFactor);

    // Returns the style, which can be replaced before setSize().
    const Ref<StyleGUIRessourceProgressWidget>& styleGUIRessourceProgressWidget() const
    {
        return _styleGUIRessourceProgressWidget;
    }
    void styleGUIRessourceProgressWidget(const Ref<StyleGUIRessourceProgressWidget>& style)
    {
        _styleGUIRessourceProgressWidget = style;
    }

protected:
    void init() override;
    void build() override;

private:
    void drawBar();

    Ref<StyleGUIRessourceProgressWidget> _styleGUIRessourceProgressWidget = make<StyleGUIRessourceProgressWidget>();
    Ref<KQSprite> _spBar;
    double _nFactor = 0;
};
