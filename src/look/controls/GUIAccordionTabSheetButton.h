#pragma once

#include "look/controls/GUI_KQ_TabSheetButton.h"

// A tab that is as wide as its title while it is selected, and else only shows its number or its icon.
class GUIAccordionTabSheetButton : public GUI_KQ_TabSheetButton {
public:
    // Tabs are counted from 1. The first one begins and the last one ends straight, as the bar does; where two tabs
    // meet, the left one ends in an arrow.
    GUIAccordionTabSheetButton(Sprite* spParent, int nTab, bool bIsLast)
        : GUI_KQ_TabSheetButton(spParent),
          _nTab(nTab),
          _bIsLast(bIsLast)
    {}

    // Returns the width of an unselected tab. An icon that has a title gets as much room as the tab's number would.
    double nShrinkedWidth(double nPadding) const;
    // Moves the tab to x, and lets it grow or shrink to that width on the way.
    void stretch(double x, double nWidth, double nSeconds);
    void highlight(bool bHighlight = true) override;

protected:
    void build() override;
    void drawHighlight(KQSprite* spBgHighlight) override;
    void doResize() override;

private:
    double barWidth() const { return _width; }
    void barWidth(double nWidth) { resize(nWidth, _height); }
    void showTitle(const QString& sTitle);
    void placeContent();
    QString sNumber() const { return QString::number(_nTab) + u'.'; }

    const int _nTab;
    const bool _bIsLast;
    // The width with which the growing or shrinking ends.
    double _nEndWidth = 0;
    Ref<KQSprite> _spBgHighlight;
};
