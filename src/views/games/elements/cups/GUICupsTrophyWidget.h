#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUILeagueAwardImage;
class GUIText;
class GUITextHtml;

// A trophy, and what the winner, the finalist and the semi-finalists get.
class GUICupsTrophyWidget : public GUIElement {
public:
    enum Type { TROPHY_WIDGET_TYPE_GOLD, TROPHY_WIDGET_TYPE_SILVER };

    using GUIElement::GUIElement;

    // Whether the trophy stands to the left of the rewards. Must be set before setSize().
    bool bTrophyLeft = true;
    // The colours of the rewards. Must be set before setSize().
    Type nTrophyWidgetType = TROPHY_WIDGET_TYPE_GOLD;

    // Sets the rewards. The heading can be marked up. aMoney holds the amounts for the winner, the finalist and each
    // semi-finalist; the stars are for the winner alone.
    void setRewards(const Ref<Data_trophy_item>& trophy, const QString& sHeading, const QList<double>& aMoney,
                    double nStars = 0);

protected:
    void build() override;

private:
    Ref<GUILeagueAwardImage> _trophy;
    // The heading.
    Ref<GUITextHtml> _txtLabel;
    Ref<GUIText> _txtRewardLabelWinner;
    Ref<GUIText> _txtRewardValuesWinner;
    Ref<GUIText> _txtRewardLabelFinalists;
    Ref<GUIText> _txtRewardValuesFinalists;
    Ref<GUIText> _txtCurrencyIcon;
    Ref<GUIElement> _imgStarsIcon;
};
