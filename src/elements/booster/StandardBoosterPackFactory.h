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

    void init();

    // Returns nullptr until READY, and the plain pack for a rarity that this client doesn't know. Packs on view keep
    // their pictures beyond the login.
    Ref<BitmapNode> getBoosterAsset(const QString& sRarity) const;

private:
    void onLoaded(Node* picture);

    Ref<PictureLoader> _loader;
    std::map<QString, Ref<Bitmap>> _assets;
};
