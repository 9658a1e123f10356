#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_building_upgrades;
class GUIStarsButton;

// One building upgrade: a small picture of it, and what it is called.
class GUIUpgradesDisplayPopupEntry : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const QString& sUpgrade);

protected:
    // Builds nothing: setData() makes the parts.
    void build() override {}
};

// A bubble that names building upgrades and leads to the shop. Its owner opens it with open(). It does not close by
// itself, since a tap just after that would hit what lies below.
class GUIUpgradesDisplayPopup : public GUIContextContainer {
public:
    using GUIContextContainer::GUIContextContainer;

    virtual void setData(const QList<Ref<Data_building_upgrades>>& vectUpgrades);

protected:
    void init() override;
    void build() override;

private:
    void onShop();

    QList<Ref<GUIUpgradesDisplayPopupEntry>> _vectEntries;
    Ref<GUIStarsButton> _shopButton;
};
