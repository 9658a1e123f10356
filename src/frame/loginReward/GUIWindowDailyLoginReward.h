#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/loginReward/GUIPictureWindow.h"

// Shows the player for a few seconds what he gets for coming back today. Then it collects that, and closes.
class GUIWindowDailyLoginReward : public GUIPictureWindow {
protected:
    void constructed() override;
    void build() override;

private:
    void buildBubble();
    void onPicture();
    void collect();
    void onTimeOver() { close(); }

    PendingWrite _call;
};
