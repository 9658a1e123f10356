#include "frame/header/settings/GUISettingsSwitches.h"

#include "core/events/ElementMouseEvent.h"
#include "core/events/SettingsEvent.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "look/controls/GUI_KQ_CheckBox.h"

void GUISettingsSwitches::initContent()
{
    constexpr double Step = 30;
    const QList<Switch> all = switches();
    for (const Switch& one : all) {
        const Ref<GUI_KQ_CheckBox> box = createCheckBox(GLocale::getLang(one.sLabel), getContainer());
        const double nHeight = box->height() + Step * double(all.size() - 1);
        box->move(MARGIN, (_height - nHeight) / 2 + Step * double(_boxes.size()), Rounded);
        box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISettingsSwitches::onClick});
        if (!one.write)
            box->disable(GLocale::getLang(u"text_not_implemented"_s));
        _boxes.append(box);
    }
    // A setting that the gateway refuses goes back to its old value, and its switch with it.
    Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT, {this, &GUISettingsSwitches::setMenuData});
}

void GUISettingsSwitches::setMenuData()
{
    const QList<Switch> all = switches();
    for (qsizetype i = 0; i < all.size(); ++i)
        _boxes[i]->select(all[i].read());
}

void GUISettingsSwitches::onClick(const ElementMouseEvent& event)
{
    const qsizetype i = std::ranges::find(_boxes, event.element()) - _boxes.begin();
    switches()[i].write(_boxes[i]->bIsSelected());
    onSwitched();
}
