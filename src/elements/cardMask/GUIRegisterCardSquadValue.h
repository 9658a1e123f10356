#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class GUITextHtml;

// The base of tabs for coupons that raise a value of the club, such as its team spirit. It shows the value, with what
// the card in the slot adds. Derived tabs build that part by buildValue().
class GUIRegisterCardSquadValue : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;
    void enter() override;

protected:
    QString getCardCategory() const override;
    void onCardChanged() override;
    void onCardAppliedOnServer(const Value& oPlay) override;

    // Builds a label and a panel for the value, which stand in the middle side by side.
    void buildValue(const QString& sLabel, double y, const QSizeF& panelSize, bool bHasOutline);
    void showValue(const QString& sText) const;
    // Shows a text in the footer.
    void showInfo(const QString& sTextKey, const Value& oReplace = {});

    // Whether another coupon can be played. If not, the slot is locked.
    virtual bool canTakeCoupon() const = 0;
    // Shows the value by showValue(). Called whenever the value or the card has changed.
    virtual void update() = 0;

private:
    Ref<GUITextHtml> _txtValue;
};
