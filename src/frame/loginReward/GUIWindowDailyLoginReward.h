#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/loginReward/GUIPictureWindow.h"

// Shows the player what he gets for coming back today, and collects it by itself.
class GUIWindowDailyLoginReward : public GUIPictureWindow {
protected:
    void constructed() override;
    void build() override;

private:
    void buildBubble();
    void onPicture();
    void collect();
    void onCollected() {}
    void onTimeOver() { close(); }

    PendingWrite _call;
};
