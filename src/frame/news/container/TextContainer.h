#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"
#include "runtime/value/Value.h"

// A figure of a reward or a result, such as "Prize money" and how much it is.
struct EventFigure {
    QString sCaption;
    QString sValue;
    // The icon at the right of the value; empty for none.
    QString sIcon = {};
    Rgb nIconColor = UtilsColor::COLOR_TEXT_GREEN;
    Rgb nValueColor = UtilsColor::COLOR_KQ_GREEN;
    Rgb nCaptionColor = UtilsColor::COLOR_GRAY_DARK;
    bool bIsValueBold = true;
    bool bIsCaptionBold = true;

    // Makes a figure of a record from the event's list "fields".
    static EventFigure fromField(const Value& field);
};

// Shows figures one below the other: each caption, and below it the value in a light frame. The element is as high as
// they need.
class TextContainer : public GUIElement {
public:
    TextContainer(Sprite* spParent, const QList<EventFigure>& figures) : GUIElement(spParent), _figures(figures) {}

protected:
    void build() override;

private:
    void addValue(const EventFigure& figure, double y);

    const QList<EventFigure> _figures;
};
