#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

class GUIUserInputField;

// A field for the code of a voucher. Only the server knows what the voucher is worth.
class GUIShopVoucher : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sends the code. The player waits for the answer, which is shown below the field.
    void redeem();

protected:
    void build() override;
    void onDestroy() override;

private:
    void onRedeemed(const Ref<DataVect>& records);
    void onRefused(const Ref<DataVect>& reason);

    Ref<GUIUserInputField> _field;
    PendingWrite _redeeming;
};
