#include "elements/avatar/GUIAvatar.h"

#include "core/config/Config.h"
#include "core/events/ElementEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/timer/GameTimer.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/LayeredPicture.h"
#include "game/messages/MenuMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/Mapping.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"
#include "game/rules/Rules.h"
#include "runtime/input/PointerEvent.h"

#include <QUrl>

namespace {

enum Layer { Ground, Pattern, Shadow, Layers };

} // namespace

void GUIAvatar::build()
{
    _picture = make<LayeredPicture>(getContent(), Layers);
    _picture->setSize(_width, _height);
    _picture->layer(Ground)->styleGUIImage()->nTimeFadeIn = 0.2;
    _picture->layer(Pattern)->styleGUIImage()->nTimeFadeIn = 0.2;
    _picture->layer(Shadow)->styleGUIImage()->nTimeFadeIn = 0.1;
    mouseChildren(false);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE, {this, &GUIAvatar::onClub});
}

const Ref<GUIImage>& GUIAvatar::imgShadow() const { return _picture->layer(Shadow); }

void GUIAvatar::setData(const Ref<Data_v_avatar>& dataAvatar, bool bForceStandardLogo)
{
    // Rows of clubs and managers that are gone come without an emblem.
    if (!dataAvatar)
        return showQuestionMark();
    _dataAvatar = dataAvatar;
    _bForceStandardLogo = bForceStandardLogo;
    if (isNobodys())
        clear();
    else if (isDesign())
        showDesign();
    else
        showCustomLogo();
    updateJumpLink();
}

// Whether this is the side of a bye, which has no club and so no emblem.
bool GUIAvatar::isNobodys() const
{
    return _dataAvatar->club_id == 0 && _dataAvatar->avatar.isEmpty() && _dataAvatar->standard_logo_active == 0 &&
           !_bForceStandardLogo;
}

bool GUIAvatar::isDesign() const
{
    return _dataAvatar->standard_logo_active == 1 || _bForceStandardLogo || _dataAvatar->avatar.isEmpty();
}

void GUIAvatar::showDesign()
{
    stopAwaitingPicture();
    _nFailed = 0;
    const QString sDesign =
        _dataAvatar->v_logo_filename.isEmpty() ? u"STANDARD_LOGO_1"_s : _dataAvatar->v_logo_filename;
    _picture->load(Ground, Mapping::mapAvatarGroundToAssetLocation(sDesign), Rgb(_dataAvatar->v_logo_color2));
    _picture->load(Pattern, Mapping::mapAvatarPatternToAssetLocation(sDesign), Rgb(_dataAvatar->v_logo_color1));
    _picture->load(Shadow, Mapping::mapAvatarShadowToAssetLocation(sDesign));
}

void GUIAvatar::showCustomLogo()
{
    // A picture that is shown or awaited already stays. Loaded anew, it would flicker with all news about the club.
    // Only after the last failed try the news are a reason to try again.
    if (imgShadow()->sImage() == customLogo(*_dataAvatar) && _nFailed < AVATAR_RELOAD_TRIES)
        return;
    // The emblem of another club may have been shown here before.
    clear();
    loadCustomLogo();
}

void GUIAvatar::clear()
{
    stopAwaitingPicture();
    _nFailed = 0;
    for (const int layer : {Ground, Pattern, Shadow})
        _picture->load(layer, {});
}

void GUIAvatar::loadCustomLogo()
{
    const Ref<GUIImage>& image = imgShadow();
    image->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIAvatar::onLoaded});
    image->addEventListener(ElementEvent::ERROR_EVENT, {this, &GUIAvatar::onFailed});
    _picture->load(Shadow, customLogo(*_dataAvatar));
}

void GUIAvatar::showQuestionMark()
{
    setData(Data_v_avatar::getQuestionMarkLogo());
    // The "?" is drawn in the picture of the shadow.
    imgShadow()->loadImage(u"avatar/standard_logo_5_shadow_qm.swf"_s);
}

QString GUIAvatar::customLogo(const Data_v_avatar& dataAvatar)
{
    // The name of the file may hold any characters, so it is encoded.
    const QByteArray sFile = QUrl::toPercentEncoding(dataAvatar.avatar);
    return Config::MEDIA_HOST_AVATARS() + QString::fromLatin1(sFile);
}

void GUIAvatar::onLoaded() { stopAwaitingPicture(); }

void GUIAvatar::onFailed()
{
    stopAwaitingPicture();
    constexpr int Once = 1;
    if (++_nFailed < AVATAR_RELOAD_TRIES)
        GameTimer::getInstance()->addCallback({this, &GUIAvatar::onRetry}, AVATAR_RELOAD_INTERVAL, Once);
}

void GUIAvatar::onRetry()
{
    // Without this the same address would not be loaded again.
    imgShadow()->reset();
    loadCustomLogo();
}

void GUIAvatar::stopAwaitingPicture()
{
    imgShadow()->removeEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIAvatar::onLoaded});
    imgShadow()->removeEventListener(ElementEvent::ERROR_EVENT, {this, &GUIAvatar::onFailed});
    GameTimer::getInstance()->removeCallback({this, &GUIAvatar::onRetry});
}

// Whether the club has a profile. Licensed top teams have none, nor have clubs that are not known yet.
bool GUIAvatar::canBeVisited() const
{
    return _dataAvatar && _dataAvatar->club_id > 0 && !_dataAvatar->club_db.isEmpty() &&
           _dataAvatar->club_db != Rules::TOPTEAM_CCODE;
}

void GUIAvatar::bHasJumpLink(bool bHasJumpLink)
{
    _bHasJumpLink = bHasJumpLink;
    if (bIsBuilt())
        updateJumpLink();
}

void GUIAvatar::updateJumpLink()
{
    const bool bTappable = _bHasJumpLink && canBeVisited();
    mouseEnabled(bTappable);
    if (bTappable)
        addEventListener(PointerEvent::CLICK, {this, &GUIAvatar::onClick});
    else
        removeEventListener(PointerEvent::CLICK, {this, &GUIAvatar::onClick});
}

void GUIAvatar::onClick()
{
    Navigation& navigation = Navigation::current();
    if (!isOwnClub(_dataAvatar->club_id, _dataAvatar->club_db))
        return navigation.goToOpponent(ClubVisit{_dataAvatar->club_id, _dataAvatar->club_db});
    // The own club's profile is the home view. An open sub-menu closes first, and is told that the way leads there.
    if (ComponentMessenger* bus = navigation.hudMessenger())
        bus->dispatchMessage({MenuMessage::GO_BACK, Value::record({{u"home"_s, false}})});
    navigation.goToHome();
}

// Shows the own club's new emblem. Where a design is forced the player looks at designs to choose from, which stay.
void GUIAvatar::onClub(const GameNotificationEventClub& event)
{
    const Ref<Data_v_avatar>& logo = event.dataClub()->dataAvatar;
    // The news may be about something else.
    const bool bHasLogo = logo && !(logo->avatar.isNull() && logo->v_logo_filename.isNull());
    if (_dataAvatar && !_bForceStandardLogo && bHasLogo && isOwnClub(logo->club_id, logo->club_db) &&
        isOwnClub(_dataAvatar->club_id, _dataAvatar->club_db))
        setData(logo);
}

void GUIAvatar::onDestroy()
{
    // The timer would forget this element by itself, but only after all parts of it have ended.
    GameTimer::getInstance()->removeCallback({this, &GUIAvatar::onRetry});
    GUIElement::onDestroy();
}
