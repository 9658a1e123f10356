#pragma once

class GUIText;
class QSizeF;
class QString;

// Puts a label outside a box, at the middle of one side: "left", "right", "top" or "bottom". Above and below half the
// gap is enough, since a line of text has air of its own. Returns false for any other placement.
bool placeLabelBeside(const QSizeF& box, GUIText* label, const QString& sPlacement, double nGap);
