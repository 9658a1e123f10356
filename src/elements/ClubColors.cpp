/*
 * Finds the two parts by name among the picture's descendants and tints them.
 */
#include "elements/ClubColors.h"

#include "game/records/DataClub.h"
#include "runtime/media/Movie.h"

void wearColors(const Movie* picture, const Data_v_avatar* crest)
{
    if (!picture || !crest)
        return;
    // A picture may lack either part; the other is still tinted.
    for (const auto& [sName, nColor] : {std::pair{u"c1"_s, crest->v_logo_color1}, {u"c2"_s, crest->v_logo_color2}})
        if (Node* const part = picture->descendantByName(sName))
            part->colorTransform(tint(Rgb(nColor)));
}
