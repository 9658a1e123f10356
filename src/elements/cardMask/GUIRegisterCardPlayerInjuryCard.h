#pragma once

#include "elements/cardMask/GUIRegisterCardPlayerConditionCard.h"

class GUIImage;
class GUITextHtml;

// The tab for cards that help an injured or bruised footballer.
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
    // Whether the card can help the footballer. Before one is chosen this is true for any card, so that the tab can be
    // opened for it. The slot is locked until then.
    bool additionalPolicyCheck(const Data_card& card) const;
    // Shows how the footballer is, and how many days that lasts; -1 shows no days.
    void showStatus(const QString& sIcon, const QString& sLabel, int nDays = -1);

    Ref<GUIImage> _imgStatus;
    Ref<GUITextHtml> _txtStatus;
};
