#include "views/club/screens/arena/construction/GUIBuildingMenu.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/util/KQSound.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/arena/construction/GUIBuildingSlot.h"
#include "views/club/screens/arena/construction/GUIDetailsFrame.h"

qint64 GUIBuildingMenu::checkOpenQueueSlots()
{
    // The jobs stand in the queue without gaps. So the place of the last one, counted from 1, is their number.
    qint64 nLast = 0;
    for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        nLast = std::max(nLast, building->build_queue_pos);
    return nLast;
}

void GUIBuildingMenu::build()
{
    constexpr double ListWidth = 360, ListY = 10, BelowList = 4;
    GUISimpleWindow::build();
    _scrollPane = make<GUIBlittedScrollPane>(containerInside()->getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = BelowList;
    _scrollPane->setSize(ListWidth, containerInside()->getContainerHeight() - 2 * ListY);
    _scrollPane->move(0, ListY);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUIBuildingMenu::refreshSlots});
}

KQSprite* GUIBuildingMenu::listContainer() const { return _scrollPane->getContainer(); }

void GUIBuildingMenu::placeRow(GUIElement* row, double nHeight)
{
    constexpr double Edge = 12, Gap = 8;
    row->setSize(_scrollPane->getContainerWidth() - 2 * Edge, nHeight);
    row->move(Edge, _yNext);
    _yNext += nHeight + Gap;
}

void GUIBuildingMenu::placeSlot(const Ref<GUIBuildingSlot>& slot)
{
    slot->nSlotId(int(_vectElements.size()));
    _vectElements.push_back(slot);
    placeRow(slot, slot->styleGUIConstructionBuildingSlot()->nHeight);
    slot->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBuildingMenu::onClick});
}

void GUIBuildingMenu::updateList() { _scrollPane->update(); }
void GUIBuildingMenu::scrollTo(double y) { _scrollPane->scrollVertically(-y); }

void GUIBuildingMenu::refreshSlots()
{
    for (GUIBuildingSlot* const slot : _vectElements)
        slot->refresh();
}

void GUIBuildingMenu::onClick(const ElementMouseEvent& event)
{
    select(as<GUIBuildingSlot>(event.element()));
    // The slots are no buttons, and make no sound by themselves.
    KQSound::getInstance()->play(u"sounds/sfx_klik1.mp3"_s);
}

KQSprite* GUIBuildingMenu::detailsContainer() const { return containerInside()->getContainer(); }

void GUIBuildingMenu::placeDetails(GUIElement* details) const
{
    constexpr double Edge = 4;
    details->setSize(DETAILS_WIDTH, containerInside()->getContainerHeight());
    details->move(containerInside()->getContainerWidth() - DETAILS_WIDTH - Edge, 0);
}

void GUIBuildingMenu::select(GUIBuildingSlot* slot)
{
    if (slot->nSlotId() == _nCurrentOpenId)
        return;
    for (GUIBuildingSlot* const other : _vectElements)
        other->setClickStatus(other == slot);
    _nCurrentOpenId = slot->nSlotId();
    if (_buildingDetails)
        _buildingDetails->destroy();
    _buildingDetails = makeDetails(slot);
    _buildingDetails->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIBuildingMenu::onClose});
}

void GUIBuildingMenu::onClose()
{
    std::exchange(_buildingDetails, nullptr)->destroy();
    _vectElements[_nCurrentOpenId]->setClickStatus(false);
    _nCurrentOpenId = -1;
    close();
}
