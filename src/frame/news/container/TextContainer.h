#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"
#include "runtime/value/Value.h"

// A figure of a reward or a result. The icon stands to the right of its value.
struct EventFigure {
    QString sTitle;
    QString sText;
    QString sIcon = {};
    Rgb nIconColor = UtilsColor::COLOR_TEXT_GREEN;
    Rgb nTextColor = UtilsColor::COLOR_KQ_GREEN;
    Rgb nTitleColor = UtilsColor::COLOR_GRAY_DARK;

    // Makes a figure of one of the rows that an event names as its "fields".
    static EventFigure fromField(const Value& field);
};

// Figures one below the other, each a caption over a light frame with its value. The element is as high as they need.
class TextContainer : public GUIElement {
public:
    TextContainer(Sprite* spParent, const QList<EventFigure>& figures) : GUIElement(spParent), _figures(figures) {}

protected:
    void build() override;

private:
    void addValue(const EventFigure& figure, double y);

    const QList<EventFigure> _figures;
};
