#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "runtime/base/Object.h"
#include "runtime/display/Filter.h"

#include <QString>

class GUIElement;

// What stands in a field of a style record, as a text or as something to see.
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

// Returns the classes of a widget, from its own up to GUIElement, which is left out. A widget whose class is not
// described here has only those of its bases that are.
std::vector<WidgetClass> classesOf(GUIElement* widget);
