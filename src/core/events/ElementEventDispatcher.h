#pragma once

#include <QString>

class DebugController;
class Node;

// Counts the listeners that elements get and lose while somebody looks for leaks. It dispatches no events itself.
class ElementEventDispatcher {
public:
    // Switches the counting on, from 0, or off. What was counted can still be read then.
    static void bDebugging(bool bDebugging);
    static bool bDebugging();

    // Returns how many listeners were added and not removed.
    static int nEventCounter();
    // Returns the list of these listeners; nullptr before the counting was first switched on.
    static DebugController* eventDebugger();

    // Notes a listener that the element has got.
    static void listenerAdded(const Node* element, const QString& type);
    // Notes a listener that the element is about to lose.
    static void listenerRemoved(const Node* element, const QString& type);
};
