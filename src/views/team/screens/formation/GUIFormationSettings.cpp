#include "views/team/screens/formation/GUIFormationSettings.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/events/SettingsEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/iconTextElement/GUIIconTextElement.h"
#include "elements/menu/ScreenExit.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "game/gateway/LineUpGateway.h"
#include "game/gateway/OpponentGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "game/rules/HotlinkController.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"
#include "game/rules/Quests.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIEffortSelection.h"
#include "views/team/screens/formation/GUIFormationPresets.h"
#include "views/team/screens/formation/GUIFormationSelection.h"
#include "views/team/screens/formation/GUIFormationTimer.h"
#include "views/team/screens/formation/GUITacticSelection.h"

static constexpr double Margin = 8, OpponentLine = 34;
// Whether those who stand in the line-up may lose their places when it is filled.
static constexpr bool Anew = true;

GUIFormationSettings::GUIFormationSettings(Sprite* spParent, const Ref<FormationEditor>& editor,
                                           const Ref<GUIDragManagerClick>& dragManager)
    : GUI_KQ_Container(spParent),
      _editor(editor),
      _dragManager(dragManager)
{}

void GUIFormationSettings::build()
{
    GUI_KQ_Container::build();
    const auto timer = make<GUIFormationTimer>(getTitleBar(), _editor);
    timer->setSize(GUIFormationTimer::TIMER_WIDTH, GUIFormationTimer::TIMER_HEIGHT);
    timer->move(_width - GUIFormationTimer::TIMER_WIDTH - 16,
                (styleGUIContainer()->nHeightTitleBar - GUIFormationTimer::TIMER_HEIGHT) / 2, Rounded);
    buildTabs();
    buildOpponentLine();

    const QSizeF bubbleSize(_width - 22, _height - 100);
    KQSprite* const spBubbles = getContent();
    _presets = make<GUIFormationPresets>(getContainer(), spBubbles, bubbleSize, _editor, _dragManager);
    _presets->setSize(getContainerWidth() - 2 * Margin, GUIFormationPresets::ButtonSize);
    _presets->move(Margin, Margin);
    _presets->hide();
    startWaiting();
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIFormationSettings::onLineUpChanged});
    Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT,
                                              {this, &GUIFormationSettings::onColumnsChanged});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventQuestList::TYPE,
                                                        {this, &GUIFormationSettings::onQuests});
}

void GUIFormationSettings::buildTabs()
{
    static constexpr std::pair<Literal, Literal> Tabs[] = {
        {u"menu/ab_lineup.swf", u"label_formationselect_caps"},
        {u"menu/ab_team.swf", u"label_playerselect_caps"},
        {u"icons/header_settings.swf", u"label_effortselect_caps"},
        {u"icons/tactic_training_cards.swf", u"label_tacticselect_caps"}};
    constexpr double Shrunk = 20;
    _tabs = make<GUIAccordionTabSheet>(getContainer());
    _tabs->nShrinkedPadding = Shrunk;
    StyleGUITabSheetBehavior& style = *_tabs->styleGUITabSheetBehavior();
    style.numTabs = int(std::size(Tabs));
    style.nHeightTabSheetButtonSection = int(GUIFormationPresets::ButtonSize);
    style.padding.nL = style.padding.nR = GUIFormationPresets::ButtonSize + Margin;
    _tabs->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _tabs->move(Margin, Margin);
    for (const auto& [sIcon, sCaption] : Tabs)
        _tabs->addIconTab(sIcon, GLocale::getLang(sCaption));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationSettings::onTab});
    _tabs->hide();
}

void GUIFormationSettings::buildOpponentLine()
{
    constexpr double Left = 24, Strength = 60, ColumnsButton = 20;
    const double y = Margin + GUIFormationPresets::ButtonSize + 10;
    _txtOpponent = makeText(getContainer(),
                            {Left, y, getContainerWidth() - Left - Strength - ColumnsButton - 2 * Margin}, greyText());
    _opponentStrength = make<GUIIconTextElement>(getContainer());
    _opponentStrength->style()->nIconSize = 15;
    _opponentStrength->style()->nLabelSize = 10;
    _opponentStrength->style()->bBoldLabel = false;
    _opponentStrength->style()->sAlign = GUI_Enum_Alignment::LEFT;
    _opponentStrength->setSize(Strength, 20);
    _opponentStrength->hide();

    _btnColumns = make<GUI_KQ_Button>(getContainer());
    _btnColumns->styleGUIButton()->bDrawBG = false;
    _btnColumns->styleGUIButton()->nIconMargin = 0;
    _btnColumns->styleGUIButton()->styleGUIImage->tint(UtilsColor::COLOR_GRAY_DARK);
    setUpButton(*_btnColumns, {getContainerWidth() - ColumnsButton - 2 * Margin, y - 4, ColumnsButton, ColumnsButton},
                {}, {this, &GUIFormationSettings::onColumnsButton}, u"columns"_s);
    _btnColumns->addIcon(u"icons/view_list.swf"_s, GUI_Enum_Alignment::CENTER);
    _btnColumns->hide();
}

void GUIFormationSettings::onLineUpChanged()
{
    if (!_editor->bIsOpen())
        return;
    // In his first line-up the tutorial lets the player choose nothing but a formation.
    for (const int nTab : {PLAYERLIST, EFFORT, TACTIC})
        enableIf(_tabs->getTabButton(nTab), !_editor->bIsGuided());
    // The panel waits until the screen has loaded the first line-up.
    if (!_tabs->bIsVisible()) {
        stopWaiting();
        _tabs->show();
        _presets->show();
        if (_tabs->nCurrentTabIndex() < 0)
            _tabs->select(FORMATION_TYPE, GUITabSheet::AtOnce);
    }
    const qint64 nMatchId = _editor->match().match_id;
    const bool bIsOther = std::exchange(_nShownMatchId, nMatchId) != nMatchId;
    const bool bIsClosed = _editor->bIsDeadlineOver();
    if (std::exchange(_bIsShownClosed, bIsClosed) != bIsClosed || bIsOther)
        showTitle();
    if (bIsOther)
        showMatch();
    markPlayers();
}

void GUIFormationSettings::showTitle()
{
    const Data_match& match = _editor->match();
    const bool bIsLicensed = match.club_1_db == Rules::TOPTEAM_CCODE || match.club_2_db == Rules::TOPTEAM_CCODE;
    setTitle(_bIsShownClosed ? GLocale::getLang(u"text_lineup_closed"_s)
                             : UtilsLoca::getMatchTypeLocaString(match.match_type, bIsLicensed));
}

void GUIFormationSettings::showMatch()
{
    // The server may still be filling the line-up of the match that was shown before.
    _fillCall.drop();
    _presets->lock(false);
    loadOpponent();
}

// Unlocks the other tabs once the quest of the first line-up is fulfilled.
void GUIFormationSettings::onQuests(const GameNotificationEventQuestList& event)
{
    const Ref<Data_club_quest> quest = event.dataquestList()->cue_list.value(0);
    if (quest && quest->data_quest && quest->data_quest->id() == FormationEditor::FirstLineUp &&
        quest->state == u"fulfilled")
        _editor->endGuide();
}

// Whom the team meets

void GUIFormationSettings::loadOpponent()
{
    const Data_match& match = _editor->match();
    _opponentCall.drop();
    _txtOpponent->setText();
    _opponentStrength->hide();
    if (match.v_is_bye) {
        _txtOpponent->setLocaText(u"label_bye"_s);
        return;
    }
    const bool bAtHome = isOwnClub(match.club_1_id, match.club_1_db);
    _opponentCall.start(
        OpponentGateway::club(bAtHome ? match.club_2_id : match.club_1_id, bAtHome ? match.club_2_db : match.club_1_db),
        {this, &GUIFormationSettings::onOpponent}, untold(this, &GUIFormationSettings::onNoOpponent));
}

void GUIFormationSettings::onOpponent(const Ref<DataVect>& rows)
{
    constexpr double IconOffset = 3;
    const auto* club = as<Data_v_club_master>(rows->getElementAt(0));
    if (!club)
        return;
    showOpponent(club->v_name_full);
    _opponentStrength->setData(u"icons/strength_best11.swf"_s, u' ' + club->strength11Text(), IconOffset);
    _opponentStrength->move(_txtOpponent->x() + _txtOpponent->textWidth() + 4, _txtOpponent->y() - 3);
    _opponentStrength->show();
}

// Shows only the opponent's name, which the match knows.
void GUIFormationSettings::onNoOpponent()
{
    const Data_match& match = _editor->match();
    showOpponent(isOwnClub(match.club_1_id, match.club_1_db) ? match.v_club_2_name_full : match.v_club_1_name_full);
}

void GUIFormationSettings::showOpponent(const QString& sName)
{
    const QString sType = _editor->match().match_type;
    // The language file has a text for each type of match: with _ for -, and "1on1" for the one-on-ones.
    _txtOpponent->setLocaText(
        u"label_type_opponent2_"_s + (sType == u"torvel-1on1" ? u"1on1"_s : QString(sType).replace(u'-', u'_')),
        Value::record({{u"0"_s, sName}}));
}

// The pages

void GUIFormationSettings::onTab()
{
    if (const Ref<GUIElement> page = std::exchange(_page, nullptr)) {
        const bool bWasList = bool(std::exchange(_playerList, nullptr));
        page->destroy();
        if (bWasList)
            tellPlayer(PLAYER_SHOWN);
    }
    if (!_editor->bIsOpen())
        return;
    buildPage(_tabs->getTabContent(_tabs->nCurrentTabIndex()));
    _btnColumns->bIsVisible(bool(_playerList));
}

void GUIFormationSettings::buildPage(KQSprite* page)
{
    const int nTab = _tabs->nCurrentTabIndex();
    // Clears the lines that the last page has drawn on the pitch. Shows the footballers again if they were hidden,
    // unless this is the page of formations, where the player can hide them.
    _editor->changeView([&](FormationEditor::View& view) {
        view.sDrawing = u"none"_s;
        view.bPlayers = view.bPlayers || nTab != FORMATION_TYPE;
    });
    if (nTab == PLAYERLIST)
        return buildPlayerList();
    if (nTab == FORMATION_TYPE) {
        _page = make<GUIFormationSelection>(page, _editor);
        _page->addEventListener(GUIFormationSelection::FILL, {this, [this] { fillPlaces(!Anew); }});
        _page->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationSettings::onFormationChosen});
    } else if (nTab == EFFORT) {
        _page = make<GUIEffortSelection>(page, _editor);
    } else {
        _page = make<GUITacticSelection>(page, _editor);
    }
    _page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - OpponentLine);
    _page->move(0, OpponentLine);
}

void GUIFormationSettings::buildPlayerList()
{
    // The rows run on below the page, to the edge of the panel.
    constexpr double BelowPage = 8;
    if (const Ref<GUIPlayerList> old = std::exchange(_playerList, nullptr))
        old->destroy();
    if (!_columns)
        _columns = make<PlayerListSettings>(KQSettings::PLAYERLIST_FORMATION);
    _playerList = make<GUIPlayerList>(_tabs->getTabContent(PLAYERLIST));
    _playerList->settings = _columns;
    _playerList->dragManager(_dragManager);
    _playerList->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - OpponentLine + BelowPage);
    _playerList->move(0, OpponentLine);
    _page = _playerList;
    _playerList->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationSettings::onPlayerClick});
    _playerList->multiList()->addEventListener(ElementMouseEvent::DOUBLE_CLICK_EVENT,
                                               {this, &GUIFormationSettings::onPlayerDoubleClick});
    markPlayers();
    tellPlayer(PLAYER_SHOWN);
}

void GUIFormationSettings::openPlayerList(const Data_player* player)
{
    if (_tabs->nCurrentTabIndex() != PLAYERLIST)
        _tabs->select(PLAYERLIST, GUITabSheet::AtOnce);
    if (!player || !_playerList)
        return;
    _playerList->selectPlayer(player, GUIPlayerList::SCROLLS);
    tellPlayer(PLAYER_SHOWN);
}

// Marks in the list who plays. It does nothing while jerseys are moving, because the list would take back footballers
// whom the pitch is about to receive.
void GUIFormationSettings::markPlayers()
{
    if (!_playerList || _dragManager->bHasItemsOnTheirWay())
        return;
    _playerList->initWithFormation(_editor->formation());
    _playerList->updatePlayersStatesWithMatchType(_editor->match().match_type);
}

void GUIFormationSettings::onColumnsChanged(const SettingsEvent& event)
{
    if (event.sSettingsKey() != KQSettings::PLAYERLIST_FORMATION)
        return;
    // The next list reads the saved columns.
    _columns = nullptr;
    if (_playerList)
        buildPlayerList();
}

void GUIFormationSettings::onColumnsButton() { _playerList->openSetupContext(_btnColumns, GUI_Enum_Alignment::LEFT); }

void GUIFormationSettings::tellPlayer(const QString& sEvent)
{
    dispatchEvent(GameDataEvent(sEvent, _playerList ? _playerList->getSelectedPlayer() : nullptr));
}

void GUIFormationSettings::onPlayerClick() { tellPlayer(PLAYER_TAPPED); }

// Leads to the footballer's own page. When the player comes back from there, the list opens at that footballer again.
void GUIFormationSettings::onPlayerDoubleClick() { leaveScreen({this, &GUIFormationSettings::showSelectedPlayer}); }

void GUIFormationSettings::showSelectedPlayer()
{
    const Ref<Data_player> player = _playerList ? _playerList->getSelectedPlayer() : nullptr;
    if (!player)
        return;
    HotlinkController::getInstance()->addElement(PLAYER_TO_RETURN_TO, Value::record({{u"data"_s, player}}));
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s), player);
}

// The empty places, filled by the server

// Whether the tutorial asks for the player's first line-up. There all places are filled as soon as he has chosen a
// formation.
static bool isFirstLineUp()
{
    const Quests& quests = Quests::current();
    return quests.isQuestIDActive(FormationEditor::FirstLineUp) || quests.isQuestIDActive(FormationEditor::Beginning);
}

void GUIFormationSettings::onFormationChosen()
{
    if (isFirstLineUp())
        fillPlaces(Anew);
}

void GUIFormationSettings::fillPlaces(bool bAnew)
{
    // A footballer who is still on his way to a place leaves no gap there.
    _editor->finishEdits();
    const Data_formation_base& formation = _editor->formation();
    _presets->lock(true);
    _nTypeIdToFill = formation.formation_type_id;
    _fillCall.start(LineUpGateway::filled(formation, _editor->match().match_id, bAnew),
                    {this, &GUIFormationSettings::onFilled}, {this, &GUIFormationSettings::onNotFilled},
                    u"fill_formation"_s);
}

void GUIFormationSettings::onFilled(const Ref<DataVect>& rows)
{
    _presets->lock(false);
    const Ref<Data_formation_base> filled = rows->getElement<Data_formation_base>();
    // The player may have chosen another formation meanwhile, which has other places.
    if (!filled || _editor->formation().formation_type_id != _nTypeIdToFill)
        return;
    _editor->changeView([](FormationEditor::View& view) { view.bPlayers = true; });
    _editor->fill(*filled);
}

void GUIFormationSettings::onNotFilled() { _presets->lock(false); }
