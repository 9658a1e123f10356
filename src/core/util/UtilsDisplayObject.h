#pragma once

class Node;
class QString;
class Sprite;

struct UtilsDisplayObject {
    // At any depth, direct children first; none when there is none of that name.
    static Node* getChildByNameRecursive(const Sprite* parent, const QString& name);
    // Halts every movie within.
    static void stopAll(const Sprite* parent);
};
