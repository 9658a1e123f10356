#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

class GUIUserInputField;

// A field for the code of a voucher. Only the server knows what the voucher is worth.
class GUIShopVoucher : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sends the code. The answer is shown below the field; ElementEvent::COMPLETE_EVENT tells that it is there.
    void redeem();
    bool isRedeeming() const { return _redeeming.isRunning(); }

protected:
    void build() override;

private:
    void onRedeemed(const Ref<DataVect>& records);
    void onRefused(const Ref<DataVect>& reason);
    void complete();

    Ref<GUIUserInputField> _field;
    PendingWrite _redeeming;
};
