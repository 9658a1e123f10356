#pragma once

#include "elements/player/GUIPlayerProfile.h"

class TransferMarket;

// A footballer on the market: his auction and its bidders, and all that is known about him.
class GUITransferTransferPlayerProfile : public GUIPlayerProfile {
public:
    GUITransferTransferPlayerProfile(Sprite* spParent, const Ref<TransferMarket>& market);

protected:
    QList<Tab> tabs() const override;

private:
    const Ref<TransferMarket> _market;
};
