#include "frame/header/settings/game/GUISettingsGamePushNotifications.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"

namespace {

using PushGateway::Filters;

// A group of messages: its column in the gateway's row, and the label of its box.
struct Group {
    PushGateway::Filter filter;
    Literal sLabel;
};
constexpr Group Groups[] = {
    {&Filters::filter_group_club, u"label_club"},
    {&Filters::filter_group_player, u"label_player"},
    {&Filters::filter_group_challenge, u"label_challenge"},
    {&Filters::filter_group_matchschedule, u"label_dates"},
    {&Filters::filter_group_matchevent, u"label_matchevents"},
};

} // namespace

void GUISettingsGamePushNotifications::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerHeight = 270;
}

void GUISettingsGamePushNotifications::initContent()
{
    constexpr double LineY = 60, BelowButton = 18, Gap = 10;
    _btnReset = buildResetRow();
    _btnReset->disable();
    _btnReset->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISettingsGamePushNotifications::onReset});
    drawSeparator(LineY);

    double y = _btnReset->y() + _btnReset->height() + BelowButton;
    const auto addBox = [&](double x, const QString& sLabel) {
        const Ref<GUI_KQ_CheckBox> box = createCheckBox(GLocale::getLang(sLabel), getContainer());
        box->disable();
        box->move(x, y);
        y += box->height() + Gap;
        return box;
    };
    _boxMaster = addBox(MARGIN, u"label_push_notifications"_s);
    _boxMaster->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISettingsGamePushNotifications::onMaster});
    for (const Group& group : Groups) {
        _boxes.append(addBox(MARGIN + _boxMaster->width() + Gap, group.sLabel));
        _boxes.last()->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                        {this, &GUISettingsGamePushNotifications::onGroup});
    }
    load();
    _newAnswer.listen(PushGateway::FILTERS, {this, &GUISettingsGamePushNotifications::load});
}

void GUISettingsGamePushNotifications::load()
{
    _readCall.start(PushGateway::filters(), {this, &GUISettingsGamePushNotifications::onFilters});
}

bool GUISettingsGamePushNotifications::wasOn(PushGateway::Filter filter)
{
    return !Settings::getInstance()->getValue(noteKey(filter), Settings::OnDevice).toText().isEmpty();
}

QString GUISettingsGamePushNotifications::noteKey(PushGateway::Filter filter)
{
    return QString::number(DataStorage::dataAccount()->account_id) + u'_' + PushGateway::nameOf(filter);
}

void GUISettingsGamePushNotifications::onFilters(const Ref<DataVect>& records)
{
    _filters = records->getElement<Filters>();
    if (!_filters)
        return;
    // The general filter belongs to the box that switches all groups.
    const bool bIsOn = !_filters->filter_group_general;
    for (std::size_t i = 0; i < std::size(Groups); ++i) {
        const PushGateway::Filter filter = Groups[i].filter;
        const bool bIsHeldBack = (*_filters).*filter;
        // While all groups are off, the boxes show which ones the player gets back by switching them on again.
        _boxes[i]->select(!bIsHeldBack || (!bIsOn && wasOn(filter)));
    }
    enableGroups(bIsOn);
    _boxMaster->select(bIsOn);
    _boxMaster->enable();
    _btnReset->enable();
}

void GUISettingsGamePushNotifications::enableGroups(bool bEnable)
{
    for (const Ref<GUI_KQ_CheckBox>& box : _boxes)
        bEnable ? box->enable() : box->disable();
}

void GUISettingsGamePushNotifications::onMaster()
{
    enableGroups(_boxMaster->bIsSelected());
    _boxMaster->bIsSelected() ? switchOn() : switchOff();
}

void GUISettingsGamePushNotifications::switchOn()
{
    QList<PushGateway::Filter> filters = {&Filters::filter_group_general};
    for (std::size_t i = 0; i < std::size(Groups); ++i) {
        if (!wasOn(Groups[i].filter))
            continue;
        _boxes[i]->select();
        filters.append(Groups[i].filter);
    }
    constexpr bool HoldsBack = false;
    write(PushGateway::setFilters(*_filters, filters, HoldsBack));
}

void GUISettingsGamePushNotifications::switchOff()
{
    // Notes which groups are on: switchOn() brings back only those.
    for (std::size_t i = 0; i < std::size(Groups); ++i) {
        const bool bIsOn = _boxes[i]->bIsSelected();
        const PushGateway::Filter filter = Groups[i].filter;
        if (bIsOn != wasOn(filter))
            Settings::getInstance()->keepOnDevice(noteKey(filter), bIsOn ? PushGateway::nameOf(filter) : u""_s);
    }
    write(PushGateway::holdAllBack(*_filters));
}

void GUISettingsGamePushNotifications::onGroup(const ElementMouseEvent& event)
{
    const qsizetype i = std::ranges::find(_boxes, event.element()) - _boxes.begin();
    write(PushGateway::setFilters(*_filters, {Groups[i].filter}, !_boxes[i]->bIsSelected()));
}

void GUISettingsGamePushNotifications::write(const Order& order)
{
    _writeCall.start(order, {}, {this, &GUISettingsGamePushNotifications::onRefused});
}

// Reads the boxes anew, so that they show what the gateway has.
void GUISettingsGamePushNotifications::onRefused() { load(); }

void GUISettingsGamePushNotifications::onReset()
{
    _resetCall.start(PushGateway::letAllThrough(*_filters), {this, &GUISettingsGamePushNotifications::onAllAreOn});
}

void GUISettingsGamePushNotifications::onAllAreOn()
{
    _boxMaster->select();
    for (const Ref<GUI_KQ_CheckBox>& box : _boxes)
        box->select();
    enableGroups(true);
}
