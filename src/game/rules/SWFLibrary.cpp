#include "game/rules/SWFLibrary.h"

#include "core/loader/ImageLoader.h"
#include "runtime/base/Literal.h"

static constexpr Literal Icons[] = {
    u"icons/liveticker_goalicon.swf",
    u"icons/card_red.swf",
    u"icons/card_yellow_red.swf",
    u"icons/card_yellow.swf",
    u"icons/exchange_player.swf",
    u"icons/player_injured.swf",
    u"icons/talent.swf",
    u"icons/talent_dribbling.swf",
    u"icons/talent_endurance.swf",
    u"icons/talent_creativity.swf",
    u"icons/talent_freekick.swf",
    u"icons/talent_goalgetter.swf",
    u"icons/talent_header.swf",
    u"icons/talent_kp_kill11.swf",
    u"icons/talent_kp_playmaker.swf",
    u"icons/talent_kp_reflex.swf",
    u"icons/talent_penalty.swf",
    u"icons/talent_quickness.swf",
    u"icons/talent_shot.swf",
    u"icons/talent_slot.swf",
    u"icons/talent_cross.swf",
    u"icons/talent_corner.swf",
    u"icons/team_spirit.swf",
    u"icons/liveticker_rarity_common.swf",
    u"icons/liveticker_rarity_uncommon.swf",
    u"icons/liveticker_rarity_rare.swf",
    u"icons/liveticker_rarity_ultrarare.swf",
    u"icons/liveticker_rarity_special.swf",
    u"icons/checkmark_off.swf",
    u"shirt/players_silhouette.swf",
};

void SWFLibrary::LibraryInit()
{
    constexpr bool KeepsInMemory = true;
    // Nobody waits for these pictures, so no function is called when one comes or fails.
    for (const Literal& sIcon : Icons)
        ImageLoader::loadImage(sIcon, {}, {}, KeepsInMemory);
}
