#pragma once

#include <QString>

class DebugController;
class Node;

// Counts the listeners that elements get and lose while somebody looks for leaks.
class ElementEventDispatcher {
public:
    // Switches the book on, which begins with nothing, or off: then it keeps what it knows.
    static void bDebugging(bool bDebugging);
    static bool bDebugging();

    static int nEventCounter();
    // The book of all dispatchers; nullptr before debugging was first switched on.
    static DebugController* eventDebugger();

    // An element tells after it got a listener, and before it loses one.
    static void listenerAdded(const Node* element, const QString& type);
    static void listenerRemoved(const Node* element, const QString& type);
};
