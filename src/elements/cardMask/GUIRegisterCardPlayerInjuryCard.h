#pragma once

#include "elements/cardMask/GUIRegisterCardPlayerConditionCard.h"

class GUIImage;
class GUITextHtml;

// The tab for cards that help an injured footballer, or one who is only bruised.
class GUIRegisterCardPlayerInjuryCard : public GUIRegisterCardPlayerConditionCard {
public:
    using GUIRegisterCardPlayerConditionCard::GUIRegisterCardPlayerConditionCard;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateCondition() override;
    bool canHelp() const override;

private:
    // Whether the card helps the footballer. Without a footballer any card belongs here, but the slot is locked.
    bool additionalPolicyCheck(const Data_card& card) const;
    // Shows how the footballer is, and for how many days if nDays is not negative.
    void showStatus(const QString& sIcon, const QString& sLabel, int nDays = -1);

    Ref<GUIImage> _imgStatus;
    Ref<GUITextHtml> _txtStatus;
};
