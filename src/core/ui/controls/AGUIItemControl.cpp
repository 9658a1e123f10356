#include "core/ui/controls/AGUIItemControl.h"

#include "core/error/GameError.h"
#include "core/events/ElementEvent.h"
#include "core/util/Utils.h"

void AGUIItemControl::addItem(const Ref<ItemData>& item, bool bUpdate)
{
    _vectorItems.push_back(item);
    doAddItem(item, bUpdate);
}

void AGUIItemControl::replaceItem(int nIndex, const Ref<ItemData>& item)
{
    Precondition::checkIndex(nIndex, getNumOfItems());
    _vectorItems[nIndex] = item;
    doReplaceItemAt(nIndex, item);
}

void AGUIItemControl::deleteItemAt(int nIndex)
{
    Precondition::checkIndex(nIndex, getNumOfItems());
    _vectorItems.erase(_vectorItems.begin() + nIndex);
    doDeleteItemAt(nIndex);
}

void AGUIItemControl::deleteAllItems()
{
    for (int nLeft = getNumOfItems(); nLeft > 0; --nLeft)
        deleteItemAt(0);
    resetIndex();
}

Ref<ItemData> AGUIItemControl::getItemAt(int nIndex) const
{
    Precondition::checkIndex(nIndex, getNumOfItems());
    return _vectorItems[nIndex];
}

int AGUIItemControl::getIndexOf(const Value& oItemData) const
{
    const auto found = std::ranges::find_if(
        _vectorItems, [&](const Ref<ItemData>& item) { return looselyEqual(item->oItemData(), oItemData); });
    return found == _vectorItems.end() ? -1 : int(found - _vectorItems.begin());
}

Ref<ItemData> AGUIItemControl::getSelectedItem() const
{
    // Items may have been deleted meanwhile.
    const bool bExists = _nCurrentIndex >= 0 && _nCurrentIndex < getNumOfItems();
    return bExists ? _vectorItems[_nCurrentIndex] : nullptr;
}

void AGUIItemControl::selectItemAt(int nIndex, bool bDispatchChange)
{
    if (nIndex >= getNumOfItems())
        GameError::error(GameError::ERROR_INDEX_OUT_OF_RANGE);
    if (nIndex == _nCurrentIndex)
        return;
    _nLastIndex = std::exchange(_nCurrentIndex, nIndex);
    doSelectItemAt(nIndex);
    if (bDispatchChange)
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void AGUIItemControl::selectItemByCondition(const std::function<bool(const Value& oItemData)>& condition)
{
    const auto found =
        std::ranges::find_if(_vectorItems, [&](const Ref<ItemData>& item) { return condition(item->oItemData()); });
    if (found != _vectorItems.end())
        selectItemAt(int(found - _vectorItems.begin()));
}

void AGUIItemControl::selectItem(const Value& oItemData)
{
    selectItemByCondition([&](const Value& oOwn) { return Utils::compareObjValues(oOwn, oItemData); });
}

void AGUIItemControl::selectItem2(const Value& oValues)
{
    selectItemByCondition([&](const Value& oOwn) {
        const Value::Members members = oValues.members();
        return std::all_of(members.begin(), members.end(),
                           [&](const auto& member) { return looselyEqual(oOwn[member.first], member.second); });
    });
}

void AGUIItemControl::doSelectItemAt(int) { GameError::error(GameError::ERROR_ABSTRACT_FUNCTION); }
void AGUIItemControl::doAddItem(const Ref<ItemData>&, bool) { GameError::error(GameError::ERROR_ABSTRACT_FUNCTION); }
void AGUIItemControl::doDeleteItemAt(int) { GameError::error(GameError::ERROR_ABSTRACT_FUNCTION); }
void AGUIItemControl::doReplaceItemAt(int, const Ref<ItemData>&)
{
    GameError::error(GameError::ERROR_ABSTRACT_FUNCTION);
}
