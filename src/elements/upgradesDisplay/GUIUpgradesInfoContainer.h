#pragma once

#include "core/datas/ShownRecords.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_building_upgrades;
class Data_v_config_youth;
class GUIUpgradesDisplayCountInfo;
class GUIUpgradesDisplayPopup;

// A panel that tells in its title bar how many building upgrades help in its area, and on a tap which ones.
class GUIUpgradesInfoContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    // Sets the upgrades that the badge counts. Until then there is no badge.
    virtual void setUpgradesData(const QList<Ref<Data_building_upgrades>>& vectUpgrades);
    // Returns the upgrades of the youth academy that count here.
    virtual QList<Ref<Data_building_upgrades>> getValidUpgradesForContainer(
        const Data_v_config_youth& dataYouthConfig) const;

    // Lets the badge count those upgrades. The rules of the youth name all that the academy has.
    void showUpgrades(const Data_v_config_youth& rules) { setUpgradesData(getValidUpgradesForContainer(rules)); }

    // The names of upgrades that the academy has, but that do not help in this panel's area.
    const QStringList& vectExceptUpgrades() const { return _vectExceptUpgrades; }
    void vectExceptUpgrades(const QStringList& vectNames) { _vectExceptUpgrades = vectNames; }

protected:
    void build() override;
    virtual void _onClickDetailButton();

    // The badge with the number of upgrades, and the bubble that names them.
    Ref<GUIUpgradesDisplayCountInfo> _upgradesInfo;
    Ref<GUIUpgradesDisplayPopup> _upgradesPopup;

private:
    QStringList _vectExceptUpgrades;
    // The upgrades in the bubble. It stays open when news bring them again.
    ShownRecords _shown;
};
