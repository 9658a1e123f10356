#pragma once

class Node;

// Whether the player can see the node, as far as nothing lies above it: it hangs on the stage, and neither it nor
// anything in which it lies is hidden.
bool isOnView(const Node* node);
