/*
 * Wraps a GUIJersey as a draggable item. The setters store status and roles and call update(),
 * which hands everything to the jersey, so they may be called only after build().
 */
#include "elements/player/jersey/GUIDragItemJersey.h"

#include "elements/player/jersey/GUIJersey.h"
#include "game/records/DataPlayer.h"

Ref<GUIDragItem> GUIDragItemJersey::createItem(Sprite* spParent) const { return make<GUIDragItemJersey>(spParent); }

void GUIDragItemJersey::build()
{
    GUIDragItem::build();
    _jersey = make<GUIJersey>(getContent());
    // Only the height is given, since the jersey works out its width itself.
    _jersey->setSize(Unset, _height);
}

void GUIDragItemJersey::setPlayerStatus(const QString& sMatchType)
{
    _sMatchType = sMatchType;
    update();
}

void GUIDragItemJersey::setPlayerRoles(bool bCaptain, bool bCorner, bool bFreekick, bool bPenalty)
{
    _bCaptain = bCaptain;
    _bCorner = bCorner;
    _bFreekick = bFreekick;
    _bPenalty = bPenalty;
    update();
}

void GUIDragItemJersey::update()
{
    constexpr bool WithState = true;
    // GUIJersey::setData() goes back to the shirt number, so a strength must be set again after
    // each update.
    if (auto* player = as<Data_v_player_master>(data()))
        _jersey->setData(player, WithState, _sMatchType);
    _jersey->setRoles(_bCaptain, _bCorner, _bFreekick, _bPenalty);
}
