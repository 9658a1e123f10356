#pragma once

#include "core/types/LineStyleDescriptor.h"

class QString;
class Shape;

class GUIUtils {
public:
    // An open arrow head that points "up", "down", "left" or "right", within that size.
    static void createArrow(double w, double h, const QString& sDirection, Shape* shParent,
                            const LineStyleDescriptor& lineStyle = {1, 0xFFFFFF});
};
