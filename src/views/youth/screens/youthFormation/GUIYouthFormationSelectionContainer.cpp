#include "views/youth/screens/youthFormation/GUIYouthFormationSelectionContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "core/events/ElementToolTipEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/formation/GUILayoutTile.h"
#include "elements/formation/LineUpLeaving.h"
#include "elements/youth/GUIYouthPlayerList.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUITileList.h"
#include "look/controls/MakeButton.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

static constexpr double Margin = 6, Gap = 8, OpponentLine = 24;

GUIYouthFormationSelectionContainer::GUIYouthFormationSelectionContainer(Sprite* spParent,
                                                                         const Ref<YouthFormationEditor>& editor,
                                                                         const Ref<GUIDragManagerClick>& dragManager)
    : GUIUpgradesInfoContainer(spParent),
      _editor(editor),
      _dragManager(dragManager),
      _leaving(make<LineUpLeaving>())
{}

void GUIYouthFormationSelectionContainer::build()
{
    GUIUpgradesInfoContainer::build();
    setLocaTitle(u"label_youthopponent_caps"_s);
    _btnSave = make<GUILoadSaveButton>(getContainer(), GUILoadSaveButton::TYPE_SAVE);
    setUpButton(*_btnSave, {}, {}, {this, &GUIYouthFormationSelectionContainer::onSave}, u"save"_s);
    _btnSave->move(getContainerWidth() - _btnSave->width() - Margin, Margin);

    _tabSheet = make<GUIAccordionTabSheet>(getContainer());
    StyleGUITabSheetBehavior& style = *_tabSheet->styleGUITabSheetBehavior();
    style.numTabs = 2;
    style.nHeightTabSheetButtonSection = int(_btnSave->height());
    style.padding.nR = _btnSave->width() + Gap;
    _tabSheet->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - Margin);
    _tabSheet->move(Margin, Margin);
    _tabSheet->addTab(GLocale::getLang(u"label_formationselect_caps"_s));
    _tabSheet->addTab(GLocale::getLang(u"label_playerselect_caps"_s));
    GUIButtonBehavior* const players = _tabSheet->getTabButton(PLAYERLIST);
    players->styleGUIButtonBehavior()->nAlphaDisabled = 1;
    players->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::BOTTOM;
    players->addEventListener(ElementToolTipEvent::TOOLTIP_SHOW_EVENT,
                              {this, &GUIYouthFormationSelectionContainer::onWhyNoPlayers});
    _tabSheet->hide();
    _btnSave->hide();
    _txtOpponentInfo =
        makeText(getContainer(), {2 * Margin, 2 * Margin + _btnSave->height(), getContainerWidth() - 4 * Margin},
                 colorText(UtilsColor::COLOR_GRAY_DARK));

    _editor->addEventListener(YouthFormationEditor::CHANGED,
                              {this, &GUIYouthFormationSelectionContainer::onEditorChanged});
    _editor->addEventListener(YouthFormationEditor::SAVED, {this, &GUIYouthFormationSelectionContainer::onSaved});
    _editor->addEventListener(YouthFormationEditor::NOT_SAVED,
                              {this, &GUIYouthFormationSelectionContainer::onNotSaved});
    _leaving->addEventListener(LineUpLeaving::SAVE, {this, &GUIYouthFormationSelectionContainer::onSave});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventDisabledViews::TYPE,
                                                        {this, &GUIYouthFormationSelectionContainer::checkRestriction});
}

void GUIYouthFormationSelectionContainer::onEditorChanged()
{
    if (!_editor->bIsOpen())
        return;
    if (!_tabSheet->bIsVisible())
        showPages();
    if (_config != _editor->config()) {
        _config = _editor->config();
        showConfig();
    }
    showFormations();
    showPlayers();
    showSaving();
}

void GUIYouthFormationSelectionContainer::showPages()
{
    _tabSheet->show();
    _btnSave->show();
    _tabSheet->buildPageWhenShown(FORMATION_SELECTION, {this, &GUIYouthFormationSelectionContainer::buildFormations});
    _tabSheet->buildPageWhenShown(PLAYERLIST, {this, &GUIYouthFormationSelectionContainer::buildPlayers});
    _tabSheet->select(FORMATION_SELECTION, GUITabSheet::AtOnce);
    checkRestriction();
}

void GUIYouthFormationSelectionContainer::showConfig()
{
    showUpgrades(*_config);
    const Ref<Data_youthmatch>& match = _config->next_youthmatch;
    _txtOpponentInfo->bIsVisible(bool(match));
    if (!match)
        return;
    const bool bAtHome = match->club_1_id == DataStorage::dataClub()->club_id;
    _txtOpponentInfo->setLocaText(
        u"label_youthopponent"_s,
        Value::record({{u"clubname_opponent"_s, bAtHome ? match->club_2_name : match->club_1_name}}));
}

// The formations

void GUIYouthFormationSelectionContainer::buildFormations(KQSprite* page)
{
    constexpr int Columns = 3, RowsSeen = 2;
    _formations = make<GUITileList>(page);
    StyleGUITileList& style = *_formations->styleGUITileList();
    style.numColumns = Columns;
    style.nSpace = Gap;
    style.bHasScrollPane = style.bIgnoresClosingTap = true;
    _formations->setSize(_tabSheet->getContainerWidth(), _tabSheet->getContainerHeight() - OpponentLine - Margin);
    _formations->setFittingTileHeight(RowsSeen * Columns);
    _formations->move(0, OpponentLine);
    _formations->addEventListener(ElementEvent::CHANGE_EVENT,
                                  {this, &GUIYouthFormationSelectionContainer::onFormation});
}

// Whether the list has a tile for each of these formations, in their order, and no other.
static bool hasTilesOf(const GUITileList& list, const QList<Ref<Data_youth_formation_type>>& types)
{
    const auto isTileOf = [](const Ref<GUITile>& tile, const Ref<Data_youth_formation_type>& type) {
        return static_cast<GUILayoutTile*>(tile.get())->data()->id() == type->id();
    };
    return std::ranges::equal(list.vectTiles(), types, isTileOf);
}

void GUIYouthFormationSelectionContainer::showFormations()
{
    const QList<Ref<Data_youth_formation_type>>& types = _editor->types();
    if (!hasTilesOf(*_formations, types)) {
        _formations->clearAllTiles();
        _formations->resetIndex();
        for (const Ref<Data_youth_formation_type>& type : types)
            // Only the last tile has to tell the scroll pane of the new height.
            _formations->addTile<GUILayoutTile>(type == types.last())
                ->setLayout(type, UtilsYouthPlayer::formationName(*type));
    }
    const int nIndex = int(types.indexOf(Ref<Data_youth_formation_type>(_editor->type())));
    if (nIndex >= 0 && nIndex != _formations->getSelectedIndex())
        // Silently, since the editor has this formation already.
        _formations->selectTile(nIndex, GUITileList::Silent);
}

void GUIYouthFormationSelectionContainer::onFormation()
{
    if (const int nIndex = _formations->getSelectedIndex(); nIndex >= 0)
        _editor->choose(*_editor->types()[nIndex]);
}

// The players

void GUIYouthFormationSelectionContainer::buildPlayers(KQSprite* page)
{
    _playerList = make<GUIYouthPlayerList>(page);
    // Lets the player sort all positions together, so that the best of the squad stand on top.
    _playerList->bGroupedSorting = false;
    _playerList->dragManager(_dragManager);
    _playerList->setSize(_tabSheet->getContainerWidth(), _tabSheet->getContainerHeight() - OpponentLine);
    _playerList->move(0, OpponentLine);
    _playerList->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                  {this, &GUIYouthFormationSelectionContainer::onPlayerClick});
    showPlayers();
}

// Fills the list. While jerseys are on their way it waits, since it would take back the footballers whom the pitch is
// about to receive. Their arrival is a change of the line-up, which leads here again.
void GUIYouthFormationSelectionContainer::showPlayers()
{
    if (!_playerList || _dragManager->bHasItemsOnTheirWay())
        return;
    _playerList->setData(_editor->squad());
    _playerList->initWithFormation(_editor->lineUp());
}

void GUIYouthFormationSelectionContainer::onPlayerClick()
{
    dispatchEvent(GameDataEvent(PLAYER_TAPPED, _playerList->getSelectedPlayer()));
}

// Saving

bool GUIYouthFormationSelectionContainer::bCanSave() const { return _sRestriction.isNull() && _editor->bCanBeSaved(); }

void GUIYouthFormationSelectionContainer::showSaving()
{
    _btnSave->setSaveStatus(bCanSave());
    _btnSave->setFlash(_editor->bIsSaving());
    enableIf(_btnSave, bCanSave() && !_editor->bIsSaving(), _sRestriction);
}

void GUIYouthFormationSelectionContainer::onSave()
{
    // A footballer who is still on his way to a place belongs to what is saved.
    _dragManager->bringItemsIn();
    if (bCanSave())
        _editor->save();
}

void GUIYouthFormationSelectionContainer::askToSave()
{
    _dragManager->bringItemsIn();
    const bool bIsUnsaved = bCanSave(), bIsBeingSaved = _editor->bIsAsSent();
    _leaving->ask(_btnSave, getContent(), bIsUnsaved, bIsBeingSaved);
}

void GUIYouthFormationSelectionContainer::onSaved() { _leaving->saveDone(bCanSave()); }
void GUIYouthFormationSelectionContainer::onNotSaved() { _leaving->saveFailed(); }

// Keeps the reason why the page of the players does not open in sight for longer than other tooltips.
void GUIYouthFormationSelectionContainer::onWhyNoPlayers()
{
    constexpr int Milliseconds = 10000;
    _tabSheet->getTabButton(PLAYERLIST)->showToolTip(_sRestriction, Milliseconds);
}

// Shows whether line-ups can be changed. A list that the player has opened stays open.
void GUIYouthFormationSelectionContainer::checkRestriction()
{
    if (!_editor->bIsOpen())
        return;
    _sRestriction = UtilsViewScreen::whyDisabled(u"youth_youthFormation"_s);
    enableIf(_tabSheet->getTabButton(PLAYERLIST), _sRestriction.isNull(), _sRestriction);
    _dragManager->lockSlots(!_sRestriction.isNull());
    showSaving();
}
