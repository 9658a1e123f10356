#include "views/home/screens/profile/GUIProfileBestPlayersSetup.h"

#include "elements/clubSettings/GUIWindowShirt.h"
#include "elements/player/shirt/GUIShirt.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

void GUIProfileBestPlayersSetup::build()
{
    constexpr double Edge = 4;
    const Ref<GUIElement> frame = buildFrame(u"text_trikotinfo"_s);
    _shirt = make<GUIShirt>(frame->getContent());
    _shirt->setSize(frame->width() - 2 * Edge, frame->width() - 2 * Edge);
    _shirt->move(Edge, Edge);
    _shirt->sShirtSize(GUIShirt::JERSEY_FULLSIZE);
    show(*DataStorage::dataClub());
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIProfileBestPlayersSetup::onClub});
}

void GUIProfileBestPlayersSetup::show(const Data_club& club)
{
    _shirt->setData(UtilsPlayer::getJerseyColorByClub(club));
}

void GUIProfileBestPlayersSetup::onClub(const GameNotificationEventClub& event) { show(*event.dataClub()); }

void GUIProfileBestPlayersSetup::onCustomize() { make<GUIWindowShirt>(); }
