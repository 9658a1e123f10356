#include "views/home/screens/profile/GUIProfileStatsPageSetup.h"

#include "elements/avatar/GUIAvatar.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "game/records/DataClub.h"
#include "game/rules/Quests.h"

void GUIProfileStatsPageSetup::build()
{
    constexpr double Edge = 8;
    const Ref<GUIElement> frame = buildFrame(u"text_logoinfo"_s);
    _avatar = make<GUIAvatar>(frame->getContent());
    _avatar->setSize(frame->width() - 2 * Edge, frame->height() - 2 * Edge);
    _avatar->move(Edge, Edge);
}

void GUIProfileStatsPageSetup::setData(const Data_club& club) { _avatar->setData(club.dataAvatar); }

void GUIProfileStatsPageSetup::onCustomize()
{
    make<GUIWindowClubSettings>();
    Quests::tellDone(u"tutorial_clubname_1_task2"_s, this);
}
