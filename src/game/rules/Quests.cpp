#include "game/rules/Quests.h"

#include "core/message/ComponentMessenger.h"
#include "game/rules/Navigation.h"

void Quests::tellDone(const QString& sTask, Object* sender)
{
    // The tutorial listens on the bus of the HUD, which is there while somebody is logged in.
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->dispatchMessage({sTask, sender});
}
