#pragma once

#include "look/panels/GUIInfoContainer.h"

class GUIText;
class KQSprite;
class PrizeConfig;

// Shows a prize by its picture and its name. Below the name the main prize has some facts, and any other a sentence.
class GUITombolaPrizeElement : public GUIElement {
public:
    explicit GUITombolaPrizeElement(Sprite* spParent, bool bIsMainPrize = false)
        : GUIElement(spParent),
          _bIsMainPrize(bIsMainPrize)
    {}

    // Sets the prize, once.
    void setData(const PrizeConfig& prize);

protected:
    // Builds nothing yet: setData() does, since all depends on the prize.
    void build() override {}

private:
    void buildPicture(const PrizeConfig& prize, double w);
    void buildFacts(const PrizeConfig& prize, double x, double y, double w);

    const bool _bIsMainPrize;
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
