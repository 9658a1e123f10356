#include "views/team/screens/player/GUISquadDetails.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/events/SettingsEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/player/PlayerWatch.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "game/calls/FormationController.h"
#include "game/messages/PlayerListMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/news/SquadNews.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/records/DataPlayer.h"
#include "game/rules/HotlinkController.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Container.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/formation/GUIFormationSettings.h"

static constexpr double ListWidth = 502, Gap = 12, Margin = 8, Tool = 32, BoxWidth = 92;

void GUISquadDetails::build()
{
    constexpr double Mode = 14;
    _watch = make<PlayerWatch>(Callback<Ref<Data>>{this, &GUISquadDetails::onPlayerChanged});
    _columns = make<PlayerListSettings>(KQSettings::PLAYERLIST);
    _panel = make<GUI_KQ_Container>(getContent());
    if (nColorDecorationBar >= 0)
        _panel->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = Rgb(nColorDecorationBar);
    _panel->setSize(_bExpanded ? _width : ListWidth, _height);
    _panel->setLocaTitle(u"label_overview_caps"_s);

    const Ref<GUI_KQ_Button> mode = _bExpanded ? Ref<GUI_KQ_Button>(make<GUIButtonContract>(_panel))
                                               : Ref<GUI_KQ_Button>(make<GUIButtonExpand>(_panel));
    setUpButton(*mode, {_panel->width() - Mode - Margin, 4, Mode, Mode}, {}, {this, &GUISquadDetails::askForOtherForm},
                u"mode"_s);
    buildTools();
    if (!_bExpanded) {
        _profile = _bIsUser ? Ref<GUIPlayerProfile>(make<GUIUserPlayerProfile>(getContent()))
                            : Ref<GUIPlayerProfile>(make<GUIOpponentPlayerProfile>(getContent()));
        if (nColorDecorationBar >= 0)
            _profile->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = Rgb(nColorDecorationBar);
        _profile->setSize(_width - ListWidth - Gap, _height);
        _profile->move(ListWidth + Gap, 0);
    }
    buildList();
    if (_bIsUser) {
        _nextFormation = make<FormationController>();
        _nextFormation->addEventListener(FormationController::FORMATION_READY,
                                         {this, &GUISquadDetails::markNextLineUp});
        // After a match other footballers may play in the next one.
        NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                            {_nextFormation.get(), &FormationController::getNextMatch});
        // Asks the gateway. FORMATION_READY follows.
        _nextFormation->getNextMatch();
    }
    updateClub();
    listenToSquad({this, &GUISquadDetails::updateClub});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUISquadDetails::updateClub});
    Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT, {this, &GUISquadDetails::onColumnsChanged});
}

void GUISquadDetails::buildTools()
{
    KQSprite* box = _panel->getContainer();
    _btnColumns = makeButton<GUIContextButton>(box, {Margin, Margin, Tool, Tool}, {},
                                               {this, &GUISquadDetails::onColumnsButton}, u"columns"_s);

    double x = _panel->getContainerWidth() - Margin - BoxWidth;
    _btnTeamSpirit = buildTool(x, u"icons/team_spirit.swf"_s);
    _btnTeamSpirit->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::BOTTOM;
    _btnTeamSpirit->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISquadDetails::onTeamSpirit});
    x -= BoxWidth + Margin;
    _btnSquadSize = buildTool(x, u"icons/squad_size.swf"_s);
    // The button for the squad's size only shows a number, and takes no taps.
    _btnSquadSize->mouseEnabled(false);
    _btnSquadSize->mouseChildren(false);
    x -= Tool + Margin;
    makeButton<GUIPlayCardButton>(box, {x, Margin, Tool, Tool}, {}, {this, &GUISquadDetails::onPlayCard});

    // The hints share the room between the buttons.
    QStringList hints{u"text_playerlist_info"_s};
    if (_bExpanded)
        hints.prepend(u"text_select_for_details"_s);
    const double xHints = Tool + 2 * Margin, nHint = (x - xHints) / double(hints.size());
    for (int i = 0; i < hints.size(); ++i) {
        const auto hint =
            makeText(box, {.w = nHint - Margin}, colorText(UtilsColor::COLOR_GRAY_DARK).small().wrapped(2), hints[i]);
        hint->move(xHints + i * nHint, Margin + (Tool - hint->height()) / 2, Rounded);
    }
}

Ref<GUI_KQ_Button> GUISquadDetails::buildTool(double x, const QString& sIcon)
{
    Ref<GUI_KQ_Button> tool = make<GUI_KQ_Button>(_panel->getContainer());
    tool->styleGUIButton()->styleGUIImage->bImageTinted = true;
    setUpButton(*tool, {x, Margin, BoxWidth, Tool});
    tool->bGreyColored(true);
    tool->addIcon(sIcon, GUI_Enum_Alignment::LEFT);
    return tool;
}

void GUISquadDetails::buildList()
{
    constexpr double Top = Tool + 2 * Margin;
    if (const Ref<GUIPlayerList> old = std::exchange(_list, nullptr))
        old->destroy();
    _list = make<GUIPlayerList>(_panel->getContainer());
    _list->bIsUser = _bIsUser;
    _list->bInitSelection = false;
    _list->settings = _columns;
    // Keeps the columns on the left, with the names, about as wide as in the narrow list.
    if (_bExpanded)
        _list->nRatioLeftRight = 0.269;
    _list->setSize(_panel->getContainerWidth() - 2 * Margin, _panel->getContainerHeight() - Top - Margin);
    _list->move(Margin, Top);
    // The seconds from a tap on a row until the footballer is shown.
    _list->multiList()->styleGUIMultiList()->styleGUIDataGridLeftContent->nTimeDelayDispatch = 0.1;
    _list->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUISquadDetails::onPlayerSelection});
    _list->multiList()->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISquadDetails::onRowClick});
    markNextLineUp();
}

// Marks in the list who will play in the next match.
void GUISquadDetails::markNextLineUp()
{
    if (_nextFormation && _nextFormation->dataFormation())
        _list->initWithFormation(*_nextFormation->dataFormation());
}

void GUISquadDetails::updateClub()
{
    const Ref<Data_club>& club = _bIsUser ? DataStorage::dataClub() : DataStorageOpponent::dataClub();
    const Ref<const DataVect> squad = _bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    if (!club)
        return;
    if (_profile && squad->length() == 0)
        _profile->setData(nullptr);
    _btnSquadSize->setLabel(u"%1 / %2"_s.arg(squad->length()).arg(club->max_squad_size));
    if (_bIsUser)
        setTeamSpirit(QString::number(int(club->prop_spirit)));
}

void GUISquadDetails::setTeamSpirit(const QString& sTeamSpirit) { _btnTeamSpirit->setLabel(sTeamSpirit); }

void GUISquadDetails::selectPlayer(const Ref<Data_player>& player)
{
    const Ref<const DataVect> squad = _bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    if (const Data_player* shown = player ? player.get() : squad->getElement<Data_player>())
        _list->selectPlayer(shown, GUIPlayerList::SCROLLS);
    if (_profile)
        _profile->resetNavigation();
}

void GUISquadDetails::markFirstPlayer()
{
    _list->selectPlayerRow(0);
    _marked = as<Data_player>(_list->getSelectedPlayer());
    dataPlayer(_marked);
}

// Opens the profile of a footballer who is selected already. The list tells only of those who become selected.
void GUISquadDetails::onRowClick()
{
    if (_bExpanded && _dataPlayer && _list->getSelectedPlayer() == _dataPlayer)
        askForOtherForm();
}

void GUISquadDetails::sortLike(const GUISquadDetails& other)
{
    const Ref<GUIMultiList>&from = other._list->multiList(), &to = _list->multiList();
    // Sorts both anew, since what the footballers have may be another one by now. The rows follow their heads. Only one of
    // the two sections has a sorted column.
    const auto apply = [](const Ref<GUIDataGrid>& from, const Ref<GUIDataGrid>& to) {
        if (const int nColumn = from->nSortIndex(); nColumn >= 0) {
            from->sort();
            to->sort(nColumn, from->sSortDir());
        }
    };
    apply(from->dgHeaderLeftSection(), to->dgHeaderLeftSection());
    apply(from->dgHeaderRightSection(), to->dgHeaderRightSection());
    _list->takeOrder(*other._list);
}

void GUISquadDetails::scrollLike(const GUISquadDetails& other)
{
    _list->multiList()->setScrollPosition(other._list->multiList()->getVerticalScrollContentY());
}

void GUISquadDetails::onPlayerSelection(const GameDataEvent& event)
{
    const Ref<Data_player> player = as<Data_player>(event.data());
    // The wide list is hidden, so this is no tap: a footballer was sold, and the list has selected the next row.
    if (!player || (_bExpanded && !bIsVisible()) || player == std::exchange(_marked, nullptr))
        return;
    // If the footballer on view has left the club, the next one takes his place. A tap at this moment was meant for the
    // first one, so it is dropped.
    if (_profile && _dataPlayer && !_list->has(*_dataPlayer))
        Pointer::getInstance()->cameUp(_profile);
    dataPlayer(player);
    // The line-up screen goes on with the same footballer.
    if (_bIsUser)
        HotlinkController::getInstance()->updateElement(GUIFormationSettings::PLAYER_TO_RETURN_TO,
                                                        Value::record({{u"data"_s, player}}));
    if (_profile)
        _profile->setData(player);
    else
        askForOtherForm();
}

void GUISquadDetails::dataPlayer(const Ref<Data_player>& player)
{
    _dataPlayer = player;
    _watch->watch(player);
}

void GUISquadDetails::onPlayerChanged(const Ref<Data>& player)
{
    _dataPlayer = as<Data_player>(player);
    if (_profile)
        _profile->setData(_dataPlayer);
}

// Takes over changed columns, which both forms have in common.
void GUISquadDetails::onColumnsChanged(const SettingsEvent& event)
{
    if (event.sSettingsKey() != KQSettings::PLAYERLIST)
        return;
    _columns = _columns->saved();
    buildList();
    if (_profile && _dataPlayer)
        _list->selectPlayer(_dataPlayer);
}

void GUISquadDetails::askForOtherForm()
{
    dispatchEvent(ElementEvent(_bExpanded ? PlayerListMessage::CONTRACT : PlayerListMessage::EXPAND, this));
}

void GUISquadDetails::onColumnsButton() { _list->openSetupContext(_btnColumns); }
void GUISquadDetails::onPlayCard() { GUICardMaskManager::getInstance()->triggerMask(u"squad"_s); }
void GUISquadDetails::onTeamSpirit() { _btnTeamSpirit->showToolTip(GLocale::getLang(u"label_teamspirit"_s)); }
