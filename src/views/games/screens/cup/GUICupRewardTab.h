#pragma once

#include "core/ui/elements/GUIElement.h"

class GUICupDataModel;
class GUICupTrophyWidget;
class GUICupsBasicTabFooter;

// The trophies and prizes of both kinds of national cups.
class GUICupRewardTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const GUICupDataModel& dataModel);

protected:
    void build() override;

private:
    Ref<GUICupsBasicTabFooter> _footer;
    // Of the upper leagues, and of the lower ones.
    Ref<GUICupTrophyWidget> _trophyUpper;
    Ref<GUICupTrophyWidget> _trophyLower;
};
