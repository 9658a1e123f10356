#pragma once

#include "elements/player/GUIPlayerProfile.h"

// A player on the market: his auction and its bidders, and all that is known about him.
class GUITransferTransferPlayerProfile : public GUIPlayerProfile {
public:
    explicit GUITransferTransferPlayerProfile(Sprite* spParent) : GUIPlayerProfile(spParent, false) {}

protected:
    QList<Tab> tabs() const override;
};
