/*
 * Splits a target text into the parts of a link, and opens the menu screen that its first two
 * parts name.
 */
#include "elements/userevents/UserEventJumpLink.h"

#include "core/datas/RecordClass.h"
#include "game/rules/Navigation.h"

Ref<UserEventJumpLink> UserEventJumpLink::create(const QString& sTarget, qint64 nId)
{
    // Parts after the fourth are dropped: "a_b_c_d_e" loses "e".
    const QStringList parts = sTarget.split(u'_');
    Ref<UserEventJumpLink> link = make<UserEventJumpLink>();
    link->sView = parts.value(0);
    link->sScreen = parts.value(1);
    link->sContext = parts.value(2);
    link->sDetail = parts.value(3);
    link->nId = nId;
    return link;
}

void UserEventJumpLink::jump()
{
    const auto classes = UtilsViewScreen::getMenuClasses(sView, sScreen);
    Navigation::current().goToUser(classes ? classes->classScreen : ScreenClass(), this);
}

PRIVATE_RECORDS(UserEventJumpLink)
