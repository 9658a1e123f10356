#include "elements/cards/GUIDragItemCard.h"

#include "game/records/DataCard.h"
#include "look/controls/card/GUICard.h"

Ref<GUIDragItem> GUIDragItemCard::createItem(Sprite* spParent) const { return make<GUIDragItemCard>(spParent); }

void GUIDragItemCard::build()
{
    GUIDragItem::build();
    _card = make<GUICard>(getContent(), GUICard::STANDARD);
}

void GUIDragItemCard::update() { _card->setData(as<Data_card>(data())); }
