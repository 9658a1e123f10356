#pragma once

#include "look/controls/GUI_KQ_TabSheetButton.h"

// A tab of a GUIAccordionTabSheet. While it is selected it shows its title, which is its sContext(), and else only its
// number or its icon.
class GUIAccordionTabSheetButton : public GUI_KQ_TabSheetButton {
public:
    // Tabs are counted from 1. Each ends in an arrow that points to the next one; only the last one ends straight.
    GUIAccordionTabSheetButton(Sprite* spParent, int nTab, bool bIsLast)
        : GUI_KQ_TabSheetButton(spParent),
          _nTab(nTab),
          _bIsLast(bIsLast)
    {}

    // Returns the width of a tab that is not selected.
    double nShrinkedWidth(double nPadding) const;
    // Lets the tab slide to x, while it grows or shrinks to that width.
    void stretch(double x, double nWidth, double nSeconds);
    void highlight(bool bHighlight = true) override;

protected:
    void build() override;
    void drawHighlight(KQSprite* spBgHighlight) override;
    void doResize() override;

private:
    // The width as a property for the tween in stretch().
    double barWidth() const { return _width; }
    void setBarWidth(double nWidth) { resize(nWidth, _height); }
    void showTitle(const QString& sTitle);
    void placeContent();
    // Returns how far the arrow's point reaches beyond the tab, and its notch into the tab.
    double nPoint() const { return 0.2 * _height; }
    QString sNumber() const { return QString::number(_nTab) + u'.'; }

    const int _nTab;
    const bool _bIsLast;
    // The width with which the growing or shrinking ends.
    double _nEndWidth = 0;
    // What the arrow was drawn on. It is drawn anew whenever the width changes.
    Ref<KQSprite> _spBgHighlight;
};
