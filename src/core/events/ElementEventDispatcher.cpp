#include "core/events/ElementEventDispatcher.h"

#include "core/Debugging/DebugController.h"
#include "runtime/base/Single.h"
#include "runtime/display/Node.h"

namespace {

struct Record : Object {
    bool bDebugging = false;
    int nCounter = 0;
    Ref<DebugController> debugger;
};

QString identifier(const Node* element, const QString& type) { return element->name() + u'_' + type; }

} // namespace

void ElementEventDispatcher::bDebugging(bool bDebugging)
{
    auto* record = single<Record>();
    record->bDebugging = bDebugging;
    if (!bDebugging)
        return;
    record->nCounter = 0;
    if (!record->debugger)
        record->debugger = make<DebugController>(u"Events"_s);
    record->debugger->reset();
}

bool ElementEventDispatcher::bDebugging() { return single<Record>()->bDebugging; }
int ElementEventDispatcher::nEventCounter() { return single<Record>()->nCounter; }
DebugController* ElementEventDispatcher::eventDebugger() { return single<Record>()->debugger; }

void ElementEventDispatcher::listenerAdded(const Node* element, const QString& type)
{
    if (!bDebugging())
        return;
    ++single<Record>()->nCounter;
    eventDebugger()->addEntry(identifier(element, type));
}

void ElementEventDispatcher::listenerRemoved(const Node* element, const QString& type)
{
    if (!bDebugging() || !element->hasEventListener(type))
        return;
    --single<Record>()->nCounter;
    eventDebugger()->removeEntry(identifier(element, type));
}
