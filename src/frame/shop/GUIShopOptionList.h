#pragma once

#include "core/ui/controls/GUIInteractiveScrollList.h"

// The column beside the shelf, in which the player chooses what lies on it.
class GUIShopOptionList : public GUIInteractiveScrollList {
public:
    static constexpr double WIDTH = 100, HEIGHT = 440;

    // Builds a column for so many options, which share its height.
    GUIShopOptionList(Sprite* spParent, int nOptions) : GUIInteractiveScrollList(spParent), _nOptions(nOptions) {}

    void addOption(const QString& sImage, const QString& sTextKey);
    // Marks the corner of an option that has an offer, or takes the mark away.
    void handleOfferState(int nIndex, bool bHasOffer);

protected:
    void init() override;
    void build() override;
    void buildBackground() override;

private:
    const int _nOptions;
};
