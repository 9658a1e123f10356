#include "views/tools/GUIDataGridCell_Style.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"

#include <numbers>

void GUIDataGridCell_Style::setValue(const Value& oValue)
{
    if (const Ref<StyleField> field = oValue.toObject<StyleField>())
        std::visit([this](const auto& look) { draw(look); }, field->look);
    else
        GUIDataGridCell_Text::setValue(oValue);
}

void GUIDataGridCell_Style::draw(Rgb nColor) { Pen(this).drawRect(0, 0, _width, _height, nColor); }

// Draws the colour as wide as a gradient, which has an arrow at its right.
void GUIDataGridCell_Style::draw(const ColorDescriptor& color)
{
    Pen(this).drawRect(0, 0, _width - _height, _height, color);
}

// Draws a gradient with an arrow that points where it runs.
void GUIDataGridCell_Style::draw(const ColorGradientDescriptor& gradient)
{
    constexpr double QuarterTurn = 90, Degrees = 180 / std::numbers::pi;
    Pen pen(this);
    pen.drawRect(0, 0, _width - _height, _height, gradient);
    const double nSize = _height / 2;
    pen.drawTriangle(_width - nSize, nSize, nSize, nSize, QuarterTurn + gradient.nRotation * Degrees, 0x000000);
}

void GUIDataGridCell_Style::draw(const GlowFilter& glow) { makeBar()->filters({glow}); }
void GUIDataGridCell_Style::draw(const ColorTransform& transform) { makeBar()->colorTransform(transform); }

Ref<Shape> GUIDataGridCell_Style::makeBar()
{
    const Ref<Shape> bar = ShapePool::getShape(this);
    Pen(bar).drawRect(_width / 3, _height / 3, _width / 3, _height / 3, 0xFFFFFF);
    return bar;
}
