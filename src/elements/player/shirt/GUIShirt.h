#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;
class LayeredPicture;
struct KQ_Struct_Jersey;

// A club's shirt, with its pattern and its sponsor.
class GUIShirt : public GUIElement {
public:
    static constexpr Literal JERSEY_SMALL = u"SMALL";
    static constexpr Literal JERSEY_LARGE = u"LARGE";
    static constexpr Literal JERSEY_FULLSIZE = u"FULLSIZE";

    using GUIElement::GUIElement;

    void setData(const KQ_Struct_Jersey& jersey);
    // Chooses one of the three drawings above, which show more or less of the shirt.
    void sShirtSize(const QString& sSize);
    // Shows or hides the fabric and the sponsor. Without them only the collar and the shadow are seen.
    void bOverlayVisibility(bool bVisible);

    // Returns the node for the wearer's face. It lies between the back of the collar and the shirt.
    KQSprite* spAnchorPortrait() const { return _spAnchorPortrait; }

protected:
    void build() override;

private:
    void loadShirt();

    QString _sSize = JERSEY_SMALL;
    // Where the sponsor begins, as a share of the shirt's height. sShirtSize() sets it to suit the drawing. The
    // 0.8 is for portraits, which never call that.
    double _nSponsorTop = 0.8;
    Ref<LayeredPicture> _collar;
    Ref<KQSprite> _spAnchorPortrait;
    Ref<LayeredPicture> _shirt;
    Ref<GUIImage> _sponsor;
};
