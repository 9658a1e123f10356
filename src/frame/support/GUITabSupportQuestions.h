#pragma once

#include "core/ui/elements/GUIElement.h"

// Links to what is written about the game: the first steps, answers, and the forum.
class GUITabSupportQuestions : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;
};
