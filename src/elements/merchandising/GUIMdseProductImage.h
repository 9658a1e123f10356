#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMovie;

// A fan article in the colours of the club. It follows them when the player chooses others. It tells of the picture's
// arrival by ElementEvent::COMPLETE_EVENT, and by ERROR_EVENT of a product that the game has no picture of.
class GUIMdseProductImage : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The name as the server knows it. Until the new picture is there the old one stays.
    void loadImageByProductName(const QString& sProductName);
    // A light shape, for what the club does not have.
    void bGreyscale(bool bGreyscale);

protected:
    void build() override;

private:
    void paint();
    void onComplete();

    Ref<GUIMovie> _movie;
};
