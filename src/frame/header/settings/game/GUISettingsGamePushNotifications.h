#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "frame/header/settings/GUISettingsBaseContentContainer.h"
#include "game/gateway/PushGateway.h"
#include "game/news/NewAnswer.h"

class ElementMouseEvent;

// What the phone tells the player while he is not playing. The gateway has filters for what it holds back, so that a
// ticked box stands for a filter that is off.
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
    void onIsReset();

    void enableGroups(bool bEnable);
    void write(const Order& order);
    // Returns the key under which the phone notes that a group was on when the player switched off all of them.
    static QString memoryKey(PushGateway::Filter filter);
    static bool isRemembered(PushGateway::Filter filter);

    Ref<GUI_KQ_Button> _btnReset;
    Ref<GUI_KQ_CheckBox> _boxMaster;
    QList<Ref<GUI_KQ_CheckBox>> _boxes;
    Ref<Data_account_setting_pushnotification> _filters;
    PendingRead _readCall;
    NewAnswer _newAnswer;
    PendingWrite _writeCall;
    PendingWrite _resetCall;
};
