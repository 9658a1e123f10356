#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUILeagueAwardImage;
class GUIText;
class GUITextHtml;

// A trophy and what comes with it: for the winner, and for those who come close.
class GUICupsTrophyWidget : public GUIElement {
public:
    enum Type { TROPHY_WIDGET_TYPE_GOLD, TROPHY_WIDGET_TYPE_SILVER };

    using GUIElement::GUIElement;

    // Count only before setSize(): on which side the trophy stands, and the colours of the rewards.
    bool bTrophyLeft = true;
    Type nTrophyWidgetType = TROPHY_WIDGET_TYPE_GOLD;

    // Sets the rewards. The heading can be marked up. The money goes to the winner, the finalist and the
    // semi-finalists; without stars there is money only.
    void setRewards(const Ref<Data_trophy_item>& trophy, const QString& sHeading, const QList<double>& aMoney,
                    double nStars = 0);

protected:
    void build() override;

private:
    Ref<GUILeagueAwardImage> _trophy;
    Ref<GUITextHtml> _txtLabel;
    Ref<GUIText> _txtRewardLabelWinner;
    Ref<GUIText> _txtRewardValuesWinner;
    Ref<GUIText> _txtRewardLabelFinalists;
    Ref<GUIText> _txtRewardValuesFinalists;
    Ref<GUIText> _txtCurrencyIcon;
    Ref<GUIElement> _imgStarsIcon;
};
