#pragma once

#include "views/games/screens/cups/GUICupsTrophyWidget.h"

class GUICupsBasicTabFooter;

// The trophies and prizes of both kinds of cups that a competition has.
class GUICupsRewardTab : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

    // The look of the lower cups' trophy. It counts only before setSize().
    GUICupsTrophyWidget::Type _nLowerType = GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_GOLD;

    Ref<GUICupsTrophyWidget> _trophyUpper;
    Ref<GUICupsTrophyWidget> _trophyLower;
    Ref<GUICupsBasicTabFooter> _footer;
};
