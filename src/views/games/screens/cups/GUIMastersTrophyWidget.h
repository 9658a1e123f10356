#pragma once

#include "views/games/screens/cups/GUICupsTrophyWidget.h"

class Data_trophy_type;
class Data_v_config_masters;

// The rewards of the gold or the silver classes.
class GUIMastersTrophyWidget : public GUICupsTrophyWidget {
public:
    using GUICupsTrophyWidget::GUICupsTrophyWidget;

    // "gold" or "silver".
    QString sMastersType = u"gold"_s;

    void setData(const Data_v_config_masters& config, const Data_trophy_type& trophyType);
};
