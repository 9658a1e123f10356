#pragma once

#include "look/panels/GUIInfoContainer.h"

class GUIText;
class KQSprite;
class PrizeConfig;

// Shows a prize: a picture, its name, and some facts or, for a lesser prize, a sentence about it.
class GUITombolaPrizeElement : public GUIElement {
public:
    explicit GUITombolaPrizeElement(Sprite* spParent, bool bMainPrize = false)
        : GUIElement(spParent),
          _bMainPrize(bMainPrize)
    {}

    // Sets the prize, once.
    void setData(const PrizeConfig& prize);

protected:
    void build() override {}

private:
    void buildPicture(const PrizeConfig& prize, double w);
    void buildFacts(const PrizeConfig& prize, double x, double y, double w);

    const bool _bMainPrize;
};

// A lesser prize on a ground of its own.
class GUITombolaSecondaryPrizeElement : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Sets the prize, once.
    void setData(const PrizeConfig& prize);

protected:
    void init() override;
};
