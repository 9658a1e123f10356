#include "game/rules/Quests.h"

#include "core/message/ComponentMessenger.h"
#include "game/rules/Navigation.h"

void Quests::onTask(const QString& sTask, Object* sender)
{
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->dispatchMessage({sTask, sender});
}
