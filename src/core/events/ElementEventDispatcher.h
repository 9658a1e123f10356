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
    // Returns the book of all dispatchers; nullptr before debugging was first switched on.
    static DebugController* eventDebugger();

    // Notes a listener that an element has got. The function below notes one that it is about to lose.
    static void listenerAdded(const Node* element, const QString& type);
    static void listenerRemoved(const Node* element, const QString& type);
};
