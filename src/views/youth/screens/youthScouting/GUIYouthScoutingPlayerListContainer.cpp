#include "views/youth/screens/youthScouting/GUIYouthScoutingPlayerListContainer.h"

#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/youth/GUIYouthPlayerList.h"
#include "game/calls/YouthScouting.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFormation.h"
#include "game/records/DataYouth.h"
#include "game/rules/Rules.h"

GUIYouthScoutingPlayerListContainer::GUIYouthScoutingPlayerListContainer(Sprite* spParent)
    : GUIUpgradesInfoContainer(spParent),
      _dragManager(make<GUIDragManagerClick>()),
      _sPosition(Rules::POSITION_DEF)
{
    // The badge in the title bar does not count the upgrades of these buildings, which help in training only.
    QStringList schools;
    for (const Literal& sPosition :
         {Rules::POSITION_DEF, Rules::POSITION_MID, Rules::POSITION_OFF, Rules::POSITION_WNG})
        schools << u"youth_school_"_s + sPosition << u"youth_"_s + sPosition;
    vectExceptUpgrades(schools);
}

void GUIYouthScoutingPlayerListContainer::build()
{
    constexpr double Margin = 8;
    GUIUpgradesInfoContainer::build();
    setLocaTitle(u"label_squad_caps"_s);
    _dragManager->funcGetDefaultSlot(
        [self = Weak(this)](const Data* data) { return self ? self->ownSlot(data) : nullptr; });
    _dragManager->addEventListener(DragManagerEvent::SLOT_SELECTED,
                                   {this, &GUIYouthScoutingPlayerListContainer::onSlotSelected});
    _list = make<GUIYouthPlayerList>(getContainer());
    _list->dragManager(_dragManager);
    _list->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _list->move(Margin, Margin);
    _list->hide();
    _list->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIYouthScoutingPlayerListContainer::onRowTapped});
    YouthScouting::getInstance()->addEventListener(YouthScouting::LOADED,
                                                   {this, &GUIYouthScoutingPlayerListContainer::onLoaded});
    YouthScouting::getInstance()->addEventListener(YouthScouting::CHANGED,
                                                   {this, &GUIYouthScoutingPlayerListContainer::onChanged});
}

void GUIYouthScoutingPlayerListContainer::onDestroy()
{
    _dragManager->destroy();
    GUIUpgradesInfoContainer::onDestroy();
}

// Returns the footballer's own row, to which he goes back when he is let go anywhere else.
GUIDragTargetSlot* GUIYouthScoutingPlayerListContainer::ownSlot(const Data* data) const
{
    return _list->getJerseySlotByPlayerId(static_cast<const Data_youthplayer*>(data)->youthplayer_id);
}

// Marks the jersey that the next tap moves.
void GUIYouthScoutingPlayerListContainer::onSlotSelected(const DragManagerEvent& event)
{
    if (auto* const slot = as<GUIDragTargetSlotJersey>(event.slot()))
        slot->markSelected();
}

// Selects the jersey of the footballer whose row was tapped, as a tap on the jersey does. Otherwise the next tap could
// still move the jersey that was selected before, and the wrong footballer would be released.
void GUIYouthScoutingPlayerListContainer::onRowTapped()
{
    const auto player = _list->getSelectedPlayer();
    // Only a footballer of the same position can make room for the new one.
    if (!player || player->position != _sExchange)
        return;
    GUIDragTargetSlot* const jersey = _list->getJerseySlotByPlayerId(player->v_id);
    // A tap on the jersey itself has selected it already.
    if (!jersey->bIsBelowPointer() && jersey != _dragManager->slotCurrent())
        _dragManager->setSelection(jersey);
}

void GUIYouthScoutingPlayerListContainer::onLoaded()
{
    onChanged();
    if (_list->bIsVisible())
        return;
    _list->markPositionSuggestion(_sPosition);
    _list->show();
}

void GUIYouthScoutingPlayerListContainer::onChanged()
{
    const YouthScouting& scouting = *YouthScouting::getInstance();
    if (_rules != scouting.config()) {
        _rules = scouting.config();
        showUpgrades(*_rules);
    }
    _list->setData(scouting.squad());
    markRows();
}

void GUIYouthScoutingPlayerListContainer::showPosition(const QString& sPosition)
{
    _sPosition = sPosition;
    _list->markPositionSuggestion(sPosition);
}

void GUIYouthScoutingPlayerListContainer::startExchange(const QString& sPosition)
{
    _sExchange = sPosition;
    markRows();
    _list->markPositionSuggestion(sPosition);
}

void GUIYouthScoutingPlayerListContainer::endExchange()
{
    _sExchange.clear();
    _dragManager->unselectSlot();
    markRows();
}

void GUIYouthScoutingPlayerListContainer::markRows()
{
    _list->markFormation(*YouthScouting::getInstance()->config()->youth_formation_preset);
    _list->allowDragging(_sExchange);
}
