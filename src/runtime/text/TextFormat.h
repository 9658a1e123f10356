#pragma once

#include "runtime/display/Color.h"

#include <QString>

// The look of a run of text.
struct TextFormat {
    // The font, one of those embedded: "Tahoma" or "Arial".
    QString family = u"Tahoma"_s;
    // The size in pixels.
    int size = 12;
    bool bold = false;
    bool italic = false;
    // Whether letters are fitted to whole pixels. Off for a text that moves or grows while it is shown, so that they
    // keep their shapes.
    bool hinted = true;
    Rgb color = 0;
    double alpha = 1;

    bool operator==(const TextFormat&) const = default;
};
