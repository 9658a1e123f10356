#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "frame/header/settings/GUISettingsBaseContentContainer.h"
#include "game/gateway/PushGateway.h"
#include "game/news/NewAnswer.h"

class ElementMouseEvent;

// The page on which the player chooses what the phone tells him while he is not playing. The gateway has a filter for
// each group of messages, and holds back a group whose filter is on. So a box is ticked while its filter is off.
class GUISettingsGamePushNotifications : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    void load();
    void onRefused();
    void onFilters(const Ref<DataVect>& records);
    void onMaster();
    void switchOn();
    void switchOff();
    void onGroup(const ElementMouseEvent& event);
    void onReset();
    void onAllAreOn();

    void enableGroups(bool bEnable);
    void write(const Order& order);
    // Whether the group was on when the player last switched off all of them. The phone notes that under noteKey().
    static bool wasOn(PushGateway::Filter filter);
    static QString noteKey(PushGateway::Filter filter);

    Ref<GUI_KQ_Button> _btnReset;
    // The box that switches all groups on and off, and one for each group.
    Ref<GUI_KQ_CheckBox> _boxMaster;
    QList<Ref<GUI_KQ_CheckBox>> _boxes;
    Ref<Data_account_setting_pushnotification> _filters;
    PendingRead _readCall;
    NewAnswer _newAnswer;
    PendingWrite _writeCall;
    PendingWrite _resetCall;
};
