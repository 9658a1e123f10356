#include "elements/player/slides/GUIPlayerStatusSkills.h"

#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/player/slides/GUIPlayerSkills.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Mapping.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr double DescriptionHeight = 48;

void GUIPlayerStatusSkills::build()
{
    constexpr double Margin = 20, Below = 8;
    GUIPlayerSlideBase::build();
    infoContTop()->setTitle(GLocale::getLang(u"label_skills"_s));
    KQSprite* box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth() - 2 * Margin;
    _txtDescription = makeText(box, {Margin, 0, w}, colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().lineSpacing(3));
    _skills = make<GUIPlayerSkills>(box);
    _skills->setSize(w, infoContTop()->getContainerHeight() - DescriptionHeight - Below);
    _skills->move(Margin, DescriptionHeight);
}

void GUIPlayerStatusSkills::update()
{
    const Data_v_player& player = *vDataPlayer();
    _skills->update(player);
    _txtDescription->setLocaText(
        u"text_playerskills2"_s,
        Value::record({{u"playername"_s, player.firstname + u' ' + player.surname},
                       {u"playertype"_s, Mapping::mapPlayerPositionToPositionLabel(player.v_training_pos)}}));
    _txtDescription->move(Unset, (DescriptionHeight - _txtDescription->height()) / 2, Rounded);
}
