#pragma once

#include "views/games/screens/cups/GUICupsTrophyWidget.h"

class Data_v_config_national_cup;

// The rewards of a national cup.
class GUICupTrophyWidget : public GUICupsTrophyWidget {
public:
    using GUICupsTrophyWidget::GUICupsTrophyWidget;

    // Of the cup for which that layer plays.
    void setData(const Data_v_config_national_cup& config, int nLayer);
};
