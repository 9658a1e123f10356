#pragma once

#include "elements/player/shirt/GUIIconJersey.h"

// A youth player's jersey, with an eye while he is observed.
class GUIObserveJersey : public GUIIconJersey {
public:
    using GUIIconJersey::GUIIconJersey;

    // Of a youth player's row. Nobody: a grey jersey.
    void setData(const QString& sPosition, qint64 nTrikotNumber, bool bObserved)
    {
        GUIIconJersey::setData({sPosition, nTrikotNumber, bObserved ? u"icons/ysq_eyeopen.swf"_s : QString()});
    }

protected:
    void init() override
    {
        GUIIconJersey::init();
        styleGUIIconJersey()->nIconColor = 0xFFAC4E;
        styleGUIIconJersey()->nDefaultJerseyColor = 0xCCCCCC;
        styleGUIIconJersey()->bMoveForIcon = false;
    }
};
