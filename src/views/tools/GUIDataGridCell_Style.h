#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "views/tools/WidgetStyles.h"

class Shape;

// A cell of the developers' page that lists the styles of a widget. Its value is a StyleField: colours, gradients and
// glows are drawn, all else is a text.
class GUIDataGridCell_Style : public GUIDataGridCell_Text {
public:
    using GUIDataGridCell_Text::GUIDataGridCell_Text;

    void setValue(const Value& oValue) override;

private:
    void draw(const QString& sText) { GUIDataGridCell_Text::setValue(sText); }
    void draw(Rgb nColor);
    void draw(const ColorDescriptor& color);
    void draw(const ColorGradientDescriptor& gradient);
    void draw(const GlowFilter& glow);
    void draw(const ColorTransform& transform);

    // Makes a white bar, on which the style is seen.
    Ref<Shape> makeBar();
};
