#pragma once

#include "core/datas/Data.h"

// The link of a news event: a screen of the player's menu and a place on it, as "view_screen_context_detail", and a
// number. The screen gets the link as its only argument.
class UserEventJumpLink : public Data {
    RECORD(UserEventJumpLink, Data, "jump_link")
    COLUMN(QString, sView)
    COLUMN(QString, sScreen)
    // The parts of the link; null strings when the target has no such part.
    COLUMN(QString, sContext)
    COLUMN(QString, sDetail)
    COLUMN(qint64, nId)

    static Ref<UserEventJumpLink> create(const QString& sTarget, qint64 nId = 0);

    // Opens the place to which the link leads; home, when the player's menu has no such screen.
    void jump();
};
