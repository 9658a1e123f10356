#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMovie;

// A fan article in the colours of the club, also when the player chooses other ones. ElementEvent::COMPLETE_EVENT tells
// that the picture is there, ERROR_EVENT that the game has no picture of the product.
class GUIMdseProductImage : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the product of that name, as the server knows it. The old picture stays until the new one is there.
    void loadImageByProductName(const QString& sProductName);
    // Paints all of the product in one light grey, since the club does not have it.
    void bGreyscale(bool bGreyscale);

protected:
    void build() override;

private:
    void paint();
    void onComplete();

    Ref<GUIMovie> _movie;
};
