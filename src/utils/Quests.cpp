/*
 * Passes a task and its sender to the HUD's messenger; without one the task is dropped.
 */
#include "utils/Quests.h"

#include "core/message/ComponentMessenger.h"
#include "utils/Navigation.h"

void Quests::onTask(const QString& sTask, Object* sender)
{
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->dispatchMessage({sTask, sender});
}
