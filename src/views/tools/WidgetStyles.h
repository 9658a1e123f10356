#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "runtime/base/Object.h"
#include "runtime/display/Filter.h"

#include <QString>

class GUIElement;

// The value of a field of a style record: a text, or something that can be drawn.
using StyleLook = std::variant<QString, Rgb, ColorDescriptor, ColorGradientDescriptor, GlowFilter, ColorTransform>;

struct StyleField : Object {
    StyleField(const QString& sName, const StyleLook& look) : sName(sName), look(look) {}

    const QString sName;
    const StyleLook look;
};

// A class, with the style record that it brings.
struct WidgetClass {
    QString sName;
    std::vector<Ref<StyleField>> fields;
};

// Returns the classes of a widget, for the developers' page that shows its styles: its own class first, then one base
// after the other, without GUIElement. Classes that WidgetStyles.cpp does not list are missing.
std::vector<WidgetClass> classesOf(GUIElement* widget);
