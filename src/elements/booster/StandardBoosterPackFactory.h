#pragma once

#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <map>

class Bitmap;
class BitmapNode;
class Node;
class PictureLoader;

// Makes the pictures of the standard packs. All rarities share one picture file, which is loaded once after the login
// and then drawn in the colour of each rarity.
class StandardBoosterPackFactory : public EventDispatcher {
public:
    // The event that tells that the pictures are there.
    static constexpr Literal READY = u"ready";

    static StandardBoosterPackFactory* getInstance() { return perLogin<StandardBoosterPackFactory>(); }

    // Begins to load the file.
    void init();

    // Returns a new node with the picture of a pack, or nullptr until READY. A rarity that this client doesn't know
    // gets the pack of KQ_Enum_Rarity::MISC.
    Ref<BitmapNode> getBoosterAsset(const QString& sRarity) const;

private:
    void onLoaded(Node* picture);

    Ref<PictureLoader> _loader;
    std::map<QString, Ref<Bitmap>> _assets;
};
