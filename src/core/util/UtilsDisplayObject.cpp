#include "core/util/UtilsDisplayObject.h"

#include "runtime/media/Movie.h"

Node* UtilsDisplayObject::getChildByNameRecursive(const Sprite* parent, const QString& name)
{
    if (Node* const child = parent->childByName(name))
        return child;
    for (int index = 0; index < parent->numChildren(); ++index) {
        const Sprite* const child = as<Sprite>(parent->childAt(index));
        if (Node* const found = child ? getChildByNameRecursive(child, name) : nullptr)
            return found;
    }
    return nullptr;
}

void UtilsDisplayObject::stopAll(const Sprite* parent)
{
    for (int index = 0; index < parent->numChildren(); ++index) {
        if (Movie* const movie = as<Movie>(parent->childAt(index)))
            movie->stop();
        if (const Sprite* const child = as<Sprite>(parent->childAt(index)))
            stopAll(child);
    }
}
