#pragma once

#include "core/ui/controls/GUIInteractiveScrollList.h"

// The column in a tab of the shop by which the player chooses what kind of goods lies on the shelf beside it. Like each
// list of its kind it tells of a choice by ElementEvent::CHANGE_EVENT.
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
