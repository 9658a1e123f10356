#pragma once

#include "core/datas/Data.h"

// The link of a news event: leads to a screen of the player's menu, which gets the link as its only argument. There it
// tells what the event is about: the part of the screen, and the id of a match, a footballer or the like.
class UserEventJumpLink : public Data {
    RECORD(UserEventJumpLink, Data, "jump_link")
    COLUMN(QString, sView)
    COLUMN(QString, sScreen)
    // The part of the screen, and a part of that; null strings if the target does not name them.
    COLUMN(QString, sContext)
    COLUMN(QString, sDetail)
    COLUMN(qint64, nId)

    // Makes the link for a target that is written as "view_screen", "view_screen_context" or
    // "view_screen_context_detail".
    static Ref<UserEventJumpLink> create(const QString& sTarget, qint64 nId = 0);

    // Opens the place to which the link leads; home, when the player's menu has no such screen.
    void jump();
};
