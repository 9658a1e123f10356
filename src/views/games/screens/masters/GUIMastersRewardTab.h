#pragma once

#include "core/ui/elements/GUIElement.h"

class GUICupsBasicTabFooter;
class GUIMastersDataModel;
class GUIMastersTrophyWidget;

// The trophies and prizes of the gold and the silver classes.
class GUIMastersRewardTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const GUIMastersDataModel& dataModel);

protected:
    void build() override;

private:
    Ref<GUIMastersTrophyWidget> buildWidget(const QString& sMastersType, double y);

    Ref<GUICupsBasicTabFooter> _footer;
    Ref<GUIMastersTrophyWidget> _trophyGold;
    Ref<GUIMastersTrophyWidget> _trophySilver;
};
