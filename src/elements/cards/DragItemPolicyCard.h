#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QString>

#include <functional>

class Data_card;

// A slot of the card book takes back copies of its own card.
class DragItemPolicyCardDeck : public DragItemPolicy {
public:
    explicit DragItemPolicyCardDeck(qint64 nCardId) : _nCardId(nCardId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

private:
    const qint64 _nCardId;
};

// The slot of a card mask takes the playable cards of one kind: a KQ_Enum_CardMasksPolicyKey, which is the cards'
// context and subcategory.
class DragItemPolicyCardMask : public DragItemPolicy {
public:
    using Check = std::function<bool(const Data_card&)>;

    explicit DragItemPolicyCardMask(const QString& sPolicyKey, const Check& additionalCheck = {})
        : _sPolicyKey(sPolicyKey),
          _additionalCheck(additionalCheck)
    {}

    bool checkPolicy(const GUIDragItem* item) const override;
    bool checkCardData(const Data_card& card) const;

private:
    const QString _sPolicyKey;
    const Check _additionalCheck;
};
