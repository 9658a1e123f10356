#pragma once

class GUIText;
class QSizeF;
class QString;

// Puts a label outside a box, at the middle of one side: "left", "right", "top" or "bottom". Returns false for any
// other placement.
bool placeLabelBeside(const QSizeF& box, GUIText* label, const QString& sPlacement, double nGap);
