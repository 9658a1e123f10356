#pragma once

#include "core/ui/context/GUISimpleContextContainer.h"

class GUIText;

// The bubble that tells how the selected day of training can become better. It is a part of the header: it is only
// shown and hidden, and neither opens nor closes.
class GUITrainingEfficiencyContext : public GUISimpleContextContainer {
public:
    // The bubble stands at the right of the element. Its text is nMostWidth wide at most.
    GUITrainingEfficiencyContext(GUIElement* efficiency, Sprite* spParent, double nMostWidth);

    // Shows a text of the language file, and makes the bubble as large as that.
    void updateText(const QString& sLocaId);

protected:
    void init() override;
    void build() override;

private:
    const double _nMostWidth;
    Ref<GUIText> _text;
};
