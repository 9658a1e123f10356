#include "views/home/screens/profile/GUIProfileBestPlayersSlide.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/menu/GUIMenu.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "frame/MenuController.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "runtime/text/Letters.h"

void GUIProfileBestPlayersSlide::build()
{
    for (int i = 0; i < _players.size(); ++i)
        buildPortrait(i);
    Pen(ShapePool::getShape(this)).drawRect(0, _height - HEIGHT_TEXT_BAR, _width, HEIGHT_TEXT_BAR, _nColorTextBar);
    for (int i = 0; i < _players.size(); ++i)
        buildTexts(i);
    if (_bIsUser)
        NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                            {this, &GUIProfileBestPlayersSlide::updateShirts});
}

void GUIProfileBestPlayersSlide::buildPortrait(int nPlace)
{
    // The bar with the names hides the lower edge.
    constexpr double BehindBar = HEIGHT_TEXT_BAR / 2.0;
    const double w = _width / MAX_AMOUNT;
    const Data_player& player = *_players[nPlace];
    _portraits[nPlace] = make<GUIPlayerPortrait>(this);
    _portraits[nPlace]->setSize(w, _height - BehindBar);
    _portraits[nPlace]->move(nPlace * w, 0);
    _portraits[nPlace]->setData(player.v_pic_url, UtilsPlayer::getJerseyColorByPlayer(player));
}

void GUIProfileBestPlayersSlide::buildTexts(int nPlace)
{
    constexpr double TextEdge = 4, StrengthY = 8;
    const Data_player& player = *_players[nPlace];
    const double nWidth = _width / MAX_AMOUNT, x = nPlace * nWidth, yBar = _height - HEIGHT_TEXT_BAR;

    const auto text = [&](const QString& sText, double y, const QString& sAlign, quint32 nFormat) {
        const auto line =
            makeText(this, {x + TextEdge, y, nWidth - 2 * TextEdge}, whiteText().size(nFormat).align(sAlign));
        line->setText(sText);
        return line;
    };
    text(UtilsPlayer::getStrength(player), StrengthY, GUI_Enum_Alignment::RIGHT, StyleGUIText::STD_S)
        ->setColor(UtilsColor::COLOR_GRAY_DARK);
    const auto name = text(u"%1. %2"_s.arg(Letters::first(player.firstname), player.surname),
                           yBar + GUIText::calcTextCenteredY(HEIGHT_TEXT_BAR, StyleGUIText::STD),
                           GUI_Enum_Alignment::CENTER, StyleGUIText::STD);
    name->setBold(true);
    name->fitIntoLine();

    _tapAreas[nPlace] = make<GUIClickLayer>(this);
    _tapAreas[nPlace]->setSize(nWidth, _height);
    _tapAreas[nPlace]->move(x, 0);
    _tapAreas[nPlace]->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIProfileBestPlayersSlide::onPlayer});
}

void GUIProfileBestPlayersSlide::updateShirts()
{
    for (int i = 0; i < _players.size(); ++i)
        _portraits[i]->setShirtData(UtilsPlayer::getJerseyColorByPlayer(*_players[i]));
}

void GUIProfileBestPlayersSlide::onPlayer(const ElementMouseEvent& event)
{
    const auto nPlace = std::ranges::find(_tapAreas, event.element()) - _tapAreas.begin();
    const ScreenClass screen = _bIsUser ? UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s)
                                        : UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentPlayer"_s);
    MenuController::getInstance()->menu()->openByHotlink(screen, _players[nPlace]);
}
