#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIText;

// Days, hours, minutes and seconds in boxes, with a sentence beside them. ElementEvent::COMPLETE_EVENT tells of the
// end.
class GUITombolaCountdown : public GUIElement {
public:
    // Makes the countdown, which sizes itself.
    explicit GUITombolaCountdown(Sprite* spParent) : GUIElement(spParent, true) {}

    // Counts down to a moment on the server's clock, in place of the one before.
    void startCounter(qint64 nStamp);
    void setLocaLabel(const QString& sLocaId);

protected:
    void init() override;
    void build() override;

private:
    struct Box {
        Ref<GUIText> txtNumber;
        Ref<GUIText> txtCaption;
    };

    void showTime();
    void onTick();

    std::array<Box, 4> _boxes;
    Ref<GUIText> _txtLabel;
    qint64 _nStamp = 0;
};
