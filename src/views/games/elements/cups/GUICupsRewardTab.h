#pragma once

#include "views/games/elements/cups/GUICupsTrophyWidget.h"

class GUICupsBasicTabFooter;

// The base of tabs with the trophies and prizes of a competition that has two kinds of cups, an upper and a lower one.
// Derived tabs fill the parts below.
class GUICupsRewardTab : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

    // The look of the lower kind's prizes. Must be set before setSize().
    GUICupsTrophyWidget::Type _nLowerType = GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_GOLD;

    Ref<GUICupsTrophyWidget> _trophyUpper;
    Ref<GUICupsTrophyWidget> _trophyLower;
    Ref<GUICupsBasicTabFooter> _footer;
};
