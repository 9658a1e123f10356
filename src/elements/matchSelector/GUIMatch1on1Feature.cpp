#include "elements/matchSelector/GUIMatch1on1Feature.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/GUIAutoScrollText.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "runtime/input/PointerEvent.h"

void GUIMatch1on1Feature::init()
{
    GUIMatch::init();
    nAvatarOffsetY = 4;
}

void GUIMatch1on1Feature::build()
{
    GUIMatch::build();
    const auto clickLayer = make<GUIClickLayer>(this);
    clickLayer->setSize(_width, _height);
    clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMatch1on1Feature::onSeen});
    clickLayer->addEventListener(SwipeEvent::SWIPE, {this, &GUIMatch1on1Feature::onSeen});

    addButton(u"label_start_match_caps"_s, {this, &GUIMatch1on1Feature::onStart});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIMatch1on1Feature::showClub});
}

void GUIMatch1on1Feature::setData(const Ref<Data_match>&)
{
    txtMatch()->setLocaText(u"label_1on1_caps"_s);
    txtAutoScrollVersus()->setText(GLocale::getLang(u"label_1on1_teaser_info"_s));
    avatarAway()->showQuestionMark();
    showClub();
}

// Shows the own club as it is now: training and transfers change its strength.
void GUIMatch1on1Feature::showClub()
{
    const Data_club& club = *DataStorage::dataClub();
    avatarHome()->setData(club.dataAvatar);
    setStrength(Home, club.strength11);
}

void GUIMatch1on1Feature::onSeen() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }

void GUIMatch1on1Feature::onStart()
{
    onSeen();
    // bInitAdhoc opens the screen at the single match, and not at the cup.
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"torvel1on1"_s, u"challenges"_s),
                                   Value::record({{u"bInitAdhoc"_s, true}}));
}
