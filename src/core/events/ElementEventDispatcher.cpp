#include "core/events/ElementEventDispatcher.h"

#include "core/pools/LeakBook.h"
#include "runtime/base/Single.h"
#include "runtime/display/Node.h"

namespace {

struct Listeners : LeakBook {
    Listeners() : LeakBook(u"Events") {}
};

QString identifier(const Node* element, const QString& type) { return element->name() + u'_' + type; }

} // namespace

void ElementEventDispatcher::bDebugging(bool bDebugging) { single<Listeners>()->bDebugging(bDebugging); }
bool ElementEventDispatcher::bDebugging() { return single<Listeners>()->bDebugging(); }
int ElementEventDispatcher::nEventCounter() { return single<Listeners>()->nCounter(); }
DebugController* ElementEventDispatcher::eventDebugger() { return single<Listeners>()->debugger(); }

void ElementEventDispatcher::listenerAdded(const Node* element, const QString& type)
{
    if (bDebugging())
        single<Listeners>()->taken(identifier(element, type));
}

void ElementEventDispatcher::listenerRemoved(const Node* element, const QString& type)
{
    // Removing a listener that was never added does not count.
    if (bDebugging() && element->hasEventListener(type))
        single<Listeners>()->givenBack(identifier(element, type));
}
