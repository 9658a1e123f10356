#pragma once

#include "runtime/value/Value.h"

class GUIElement;
class KQSprite;

// What a control that offers a choice holds for each item: whatever its owner wants to find again.
class ItemData : public Object {
public:
    explicit ItemData(const Value& oItemData = {}) : _oItemData(oItemData) {}

    const Value& oItemData() const { return _oItemData; }

private:
    Value _oItemData;
};

// An item that the control shows as a text.
class ItemDataLabel : public ItemData {
public:
    explicit ItemDataLabel(const QString& sLabel, const Value& oItemData = {}) : ItemData(oItemData), _sLabel(sLabel) {}

    const QString& sLabel() const { return _sLabel; }

private:
    QString _sLabel;
};

// An item for which the control makes an element of its own.
class ItemDataView : public ItemData {
public:
    using View = Class<GUIElement(KQSprite*)>;

    ItemDataView(const View& viewClass, const Value& oItemData) : ItemData(oItemData), _viewClass(viewClass) {}

    const View& viewClass() const { return _viewClass; }

private:
    View _viewClass;
};
