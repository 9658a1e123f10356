#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_card;

// A card as a blank sheet in the colour of its rarity.
class GUICard : public GUIElement {
public:
    static constexpr Literal PREVIEW = u"preview";

    explicit GUICard(Sprite* spParent = nullptr, const QString& = PREVIEW) : GUIElement(spParent, true) {}

    const Ref<Data_card>& dataCard() const { return _dataCard; }
    void setData(const Ref<Data_card>& dataCard);

protected:
    void init() override;
    void build() override {}

private:
    Ref<Data_card> _dataCard;
};
