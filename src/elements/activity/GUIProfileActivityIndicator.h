#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Shape;

// How active a manager is, as a bar of three blocks. A tap explains it.
class GUIProfileActivityIndicator : public GUIElement {
public:
    static constexpr int NUM_BLOCKS = 3;

    using GUIElement::GUIElement;

    // Fills as many blocks as the status counts.
    void setData(int nActivityStatus);

protected:
    void build() override;

private:
    std::array<Ref<Shape>, NUM_BLOCKS> _fills;
};
