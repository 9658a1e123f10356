/*
 * Keeps a badge in the panel's title bar in step with a list of upgrades and pairs it with a
 * bubble that names them. showUpgrades() passes the filtered upgrades of the youth academy to
 * setUpgradesData(), which renews both. A click on the badge opens the current bubble.
 */
#include "elements/upgradesDisplay/GUIUpgradesInfoContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayCountInfo.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayPopup.h"
#include "game/records/DataStadium.h"
#include "game/rules/UtilsDataConverter.h"

void GUIUpgradesInfoContainer::build()
{
    GUI_KQ_Container::build();
    _upgradesInfo = make<GUIUpgradesDisplayCountInfo>(getContent());
    // With a title bar 30 high the badge is 28 high, and placed 2 from the top it ends level with
    // the bar.
    const double nSize = styleGUIContainer()->nHeightTitleBar - 2;
    _upgradesInfo->setSize(nSize, nSize);
    _upgradesInfo->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                    {this, &GUIUpgradesInfoContainer::_onClickDetailButton});
    _upgradesInfo->hide();
}

void GUIUpgradesInfoContainer::setUpgradesData(const QList<Ref<Data_building_upgrades>>& vectUpgrades)
{
    constexpr double FromRight = 8, FromTop = 2;
    if (_shown.are(vectUpgrades))
        return;
    _shown = vectUpgrades;
    // The text comes before the move, because it changes the badge's width and the right edge must
    // stay 8 from the panel's.
    _upgradesInfo->setText(QString::number(vectUpgrades.size()));
    _upgradesInfo->move(_width - _upgradesInfo->width() - FromRight, FromTop);
    if (_upgradesPopup)
        _upgradesPopup->destroy();
    _upgradesPopup = make<GUIUpgradesDisplayPopup>(_upgradesInfo, this);
    _upgradesPopup->setData(vectUpgrades);
    _upgradesInfo->show();
}

QList<Ref<Data_building_upgrades>> GUIUpgradesInfoContainer::getValidUpgradesForContainer(
    const Data_v_config_youth& dataYouthConfig) const
{
    QList<Ref<Data_building_upgrades>> upgrades = UtilsDataConverter::getUpgradesFromConfig(dataYouthConfig);
    // Names must match exactly. Excepted upgrades are missing from the count as well as from the
    // bubble, so the exceptions have to be set before showUpgrades().
    upgrades.removeIf(
        [&](const Data_building_upgrades* upgrade) { return _vectExceptUpgrades.contains(upgrade->name); });
    return upgrades;
}

void GUIUpgradesInfoContainer::_onClickDetailButton()
{
    if (_upgradesPopup)
        _upgradesPopup->open();
}
