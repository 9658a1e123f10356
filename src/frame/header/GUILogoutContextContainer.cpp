#include "frame/header/GUILogoutContextContainer.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/menu/ScreenExit.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/header/GUITopManagerClubInfoTile.h"
#include "game/calls/AccountChanges.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/Pointer.h"

namespace {

constexpr double Width = 360, ClosedHeight = 100;
constexpr double Margin = 8, Top = 10, TileHeight = 45, TileStep = 55;

constexpr int MAX_CLUBS = 3;

constexpr KQSprite* UsualLayer = nullptr;

// Whether a player with these clubs may found another one.
bool mayFoundClub(const QList<Ref<Data_account_club>>& clubs)
{
    return clubs.size() < MAX_CLUBS && std::ranges::all_of(clubs, [](const Ref<Data_account_club>& club) {
               return club->v_career_level >= GUILogoutContextContainer::TOP_MANAGER_LEVEL;
           });
}

} // namespace

GUILogoutContextContainer::GUILogoutContextContainer(GUIElement* trigger)
    : GUIContextContainer(trigger, UsualLayer, BuildLater)
{}

void GUILogoutContextContainer::constructed()
{
    GUIContextContainer::constructed();
    setSize(Width, ClosedHeight);
}

void GUILogoutContextContainer::init()
{
    GUIContextContainer::init();
    StyleGUISimpleContextContainer& bubble = *styleGUISimpleContextContainer();
    bubble.sAlign = GUI_Enum_Alignment::LEFT;
    bubble.bOpeningOnBuild = bubble.bDestroyOnClose = false;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
}

void GUILogoutContextContainer::build()
{
    GUIContextContainer::build();
    setTitle(GLocale::getLang(u"label_change_n_log"_s));
    _btnLogout = makeButton(inlayContainer(), {}, u"label_logout_caps"_s, {this, &GUILogoutContextContainer::onLogout});
}

void GUILogoutContextContainer::open(bool bAnimate, GUIElement* contextTrigger)
{
    if (!bOpen()) {
        placeButtonsBelow(0);
        GUIContextContainer::open(bAnimate, contextTrigger);
    }
    // A second tap asks again for clubs that were refused.
    if (_tiles.isEmpty() && !_clubsCall.isRunning())
        _clubsCall.start(AccountGateway::clubs(DataStorage::dataAccount()->account_id),
                         {this, &GUILogoutContextContainer::onClubs});
}

void GUILogoutContextContainer::close(bool bAnimate)
{
    _clubsCall.drop();
    GUIContextContainer::close(bAnimate);
    clear();
}

void GUILogoutContextContainer::clear()
{
    for (const Ref<GUITile>& tile : std::exchange(_tiles, {}))
        tile->destroy();
    if (_btnNewClub)
        std::exchange(_btnNewClub, nullptr)->destroy();
}

void GUILogoutContextContainer::onClubs(const Ref<DataVect>& records)
{
    clear();
    QList<Ref<Data_account_club>> clubs = records->getElements<Data_account_club>();
    std::ranges::stable_sort(clubs, std::ranges::greater(), [](const auto& club) { return club->v_career_level; });
    _nClubs = clubs.size();
    const double nWidth = _width - 2 * (INLAY_POS_X + Margin);
    const auto place = [&](GUITile* tile) {
        tile->setSize(nWidth, TileHeight);
        tile->move(Margin, Top + TileStep * double(_tiles.size()));
        _tiles.append(tile);
    };
    for (const Ref<Data_account_club>& club : clubs) {
        const auto tile = make<GUITopManagerClubInfoTile>(inlayContainer());
        place(tile);
        tile->setState(isOwnClub(club->club_id, club->club_db) ? GUITile::SELECTED : GUITile::SELECTABLE);
        tile->setData(club);
        tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILogoutContextContainer::onClub});
    }
    if (clubs.size() == 1) {
        const auto info = make<GUITile>(inlayContainer());
        place(info);
        info->setState(GUITile::NORMAL);
        makeText(info->getContent(), {0, 0, nWidth, TileHeight}, greyText().wrapped().center(), u"text_new_club"_s);
    }
    if (mayFoundClub(clubs)) {
        _btnNewClub = makeButton<GUIOrderButton<>>(inlayContainer(), {}, u"label_new_club_caps"_s,
                                                   {this, &GUILogoutContextContainer::onNewClub});
    }
    placeButtonsBelow(int(_tiles.size()));
    // The clubs come up where he may just be tapping LOG OUT.
    Pointer::getInstance()->cameUp(this);
}

void GUILogoutContextContainer::placeButtonsBelow(int nTiles)
{
    const double y = Top + nTiles * TileStep, nInlay = _width - 2 * INLAY_POS_X;
    const double nTitle = styleGUIContextContainer()->nHeightTitleBar;
    _btnLogout->move(_btnNewClub ? Margin : (nInlay - _btnLogout->width()) / 2, y);
    if (_btnNewClub)
        _btnNewClub->move(nInlay - Margin - _btnNewClub->width(), y);
    resize(Unset, nTitle + 2 * INLAY_POS_Y + y + _btnLogout->height() + Top);
}

void GUILogoutContextContainer::onClub(const ElementMouseEvent& event)
{
    const qint64 nClubId = as<GUITopManagerClubInfoTile>(event.element())->data()->account_club_id;
    leaveScreen({this, [this, nClubId] { changeClub(AccountGateway::enterClub(nClubId)); }});
}

void GUILogoutContextContainer::onNewClub() { leaveScreen({this, &GUILogoutContextContainer::addClub}); }

void GUILogoutContextContainer::addClub() { changeClub(AccountGateway::addClub(_nClubs)); }

void GUILogoutContextContainer::changeClub(const Order& order)
{
    closeAtOnce();
    AccountChanges::getInstance()->changeClub(order);
}

void GUILogoutContextContainer::onLogout()
{
    if (DataStorage::dataAccount()->v_pwd_set)
        return Navigation::current().logout();
    const auto style = make<StyleGUIPopUp>();
    style->bYesButtonRed = true;
    style->sButtonPosLabelKey = u"label_setpass_caps"_s;
    style->sButtonNegLabelKey = u"label_logout_caps"_s;
    style->styleGUIWindow->bDrawCloseButton = false;
    const Ref<GUIPopUpDecision> question = PopupManager::showDecisionPopup(
        GLocale::getLang(u"text_no_password_caps"_s), GLocale::getLang(u"label_no_password_caps"_s),
        GUI_Enum_Alignment::CENTER, style);
    endWith(this, question);
    question->addEventListener(DecisionEvent::EVENT, {this, &GUILogoutContextContainer::onDecided});
}

void GUILogoutContextContainer::onDecided(const DecisionEvent& event)
{
    if (event.bYes())
        GUIWindowRegistration::secureAccount();
    else
        Navigation::current().logout();
}
