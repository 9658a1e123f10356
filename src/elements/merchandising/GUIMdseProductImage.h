#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMovie;

// A fan article in the colours of the club. It follows them when the player chooses others. It tells of the picture's
// arrival by ElementEvent::COMPLETE_EVENT, and by ERROR_EVENT of a product that the game has no picture of.
class GUIMdseProductImage : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the product of that name, as the server knows it. The old picture stays until the new one is there.
    void loadImageByProductName(const QString& sProductName);
    // Shows the product as a light shape, for one that the club does not have.
    void bGreyscale(bool bGreyscale);

protected:
    void build() override;

private:
    void paint();
    void onComplete();

    Ref<GUIMovie> _movie;
};
