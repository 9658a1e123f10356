#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIText;

// Counts down in boxes for days, hours, minutes and seconds, with a sentence beside them. ElementEvent::COMPLETE_EVENT
// tells that the time is over.
class GUITombolaCountdown : public GUIElement {
public:
    explicit GUITombolaCountdown(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    // Counts down to this moment on the server's clock from now on.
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
