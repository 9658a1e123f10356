#pragma once

#include "core/types/LineStyleDescriptor.h"

class GUIElement;
class QString;
class Shape;

struct GUIUtils {
    // Centres the element in the stage, on whole points.
    static void centerInStage(GUIElement* element, double nOffsetX = 0, double nOffsetY = 0);
    // Centres the element in the view. bIsViewChild tells that its parent has its origin in the corner of the view, and
    // not of the stage.
    static void centerInView(GUIElement* element, bool bIsViewChild, double nOffsetX = 0, double nOffsetY = 0);

    // Draws an open arrow head that points "up", "down", "left" or "right", within that size.
    static void createArrow(double w, double h, const QString& sDirection, Shape* shParent,
                            const LineStyleDescriptor& lineStyle = {1, 0xFFFFFF});
};
