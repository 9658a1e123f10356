#include "elements/cards/GUICardSlot.h"

#include "elements/cards/GUIDragItemCard.h"
#include "game/records/DataCard.h"

void GUICardSlot::buildItem(KQSprite* spAnchorItem) { _item = make<GUIDragItemCard>(spAnchorItem); }

Ref<Data_card> GUICardSlot::dataCard() const { return as<Data_card>(itemData()); }
