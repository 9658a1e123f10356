#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QString>

#include <functional>

class Data_card;

// The rule for a slot of the card book: it takes back copies of its own card, and nothing else.
class DragItemPolicyCardDeck : public DragItemPolicy {
public:
    explicit DragItemPolicyCardDeck(qint64 nCardId) : _nCardId(nCardId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

private:
    const qint64 _nCardId;
};

// The rule for the slot of a card mask: it takes cards of one kind that the club may play. The kind is a
// KQ_Enum_CardMasksPolicyKey. The additional check can refuse some of them.
class DragItemPolicyCardMask : public DragItemPolicy {
public:
    using Check = std::function<bool(const Data_card&)>;

    explicit DragItemPolicyCardMask(const QString& sPolicyKey, const Check& additionalCheck = {})
        : _sPolicyKey(sPolicyKey),
          _additionalCheck(additionalCheck)
    {}

    bool checkPolicy(const GUIDragItem* item) const override;
    // Checks by the same rule a card that nobody drags.
    bool checkCardData(const Data_card& card) const;
    // Whether the card is of the slot's kind. It may still be refused.
    bool isOfKind(const Data_card& card) const;

private:
    const QString _sPolicyKey;
    const Check _additionalCheck;
};
