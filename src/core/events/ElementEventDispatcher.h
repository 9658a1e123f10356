#pragma once

#include <QString>

class DebugController;
class Node;

// Counts the listeners that elements get and lose while somebody looks for leaks.
class ElementEventDispatcher {
public:
    // Switches the counting on, with an empty book, or off. The book can still be read then.
    static void bDebugging(bool bDebugging);
    static bool bDebugging();

    static int nEventCounter();
    // Returns the book of all dispatchers; nullptr before debugging was first switched on.
    static DebugController* eventDebugger();

    // Notes a listener that the element has got.
    static void listenerAdded(const Node* element, const QString& type);
    // Notes a listener that the element is about to lose.
    static void listenerRemoved(const Node* element, const QString& type);
};
