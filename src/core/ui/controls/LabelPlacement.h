#pragma once

class GUIText;
class QSizeF;
class QString;

// Puts a label "left", "right", "top" or "bottom" of a box, in the middle of that side. Returns false for any other
// placement.
bool placeLabelBeside(const QSizeF& box, GUIText* label, const QString& sPlacement, double nGap);
