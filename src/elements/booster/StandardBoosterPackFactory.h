#pragma once

#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <map>

class Bitmap;
class BitmapNode;
class Node;
class PictureLoader;

// The standard packs of all rarities come from one picture, which is loaded once per session and drawn once in each
// colour.
class StandardBoosterPackFactory : public EventDispatcher {
public:
    // The event that tells that the packs can be drawn now.
    static constexpr Literal READY = u"ready";

    static StandardBoosterPackFactory* getInstance() { return perLogin<StandardBoosterPackFactory>(); }

    // Begins to load the picture.
    void init();

    // Returns a new node with the pack's picture, or nullptr until READY. A rarity that this client doesn't know has
    // the plain pack.
    Ref<BitmapNode> getBoosterAsset(const QString& sRarity) const;

private:
    void onLoaded(Node* picture);

    Ref<PictureLoader> _loader;
    std::map<QString, Ref<Bitmap>> _assets;
};
