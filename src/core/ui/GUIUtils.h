#pragma once

#include "core/types/LineStyleDescriptor.h"

class GUIElement;
class QString;
class Shape;

struct GUIUtils {
    // Centres the element in the stage, on whole points.
    static void centerInStage(GUIElement* element, double nOffsetX = 0, double nOffsetY = 0);
    // Centres the element in the view, on whole points. With bIsViewChild the element's parent begins at the corner of
    // the view, without it at the corner of the stage.
    static void centerInView(GUIElement* element, bool bIsViewChild, double nOffsetX = 0, double nOffsetY = 0);

    // Draws an open arrow head of that size in place of what the shape shows. sDirection is "up", "down", "left" or
    // "right".
    static void createArrow(double w, double h, const QString& sDirection, Shape* shParent,
                            const LineStyleDescriptor& lineStyle = {1, 0xFFFFFF});
};
