#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIBlittedScrollPane;
class GUIText;

// What the client has done since its start, line by line with the time. Developers open and close it by a tap on a spot
// that is not seen, below the middle of the upper edge. Once destroyed, when the game is open, it stays away for the
// rest of the run.
class GUIDebugOutput : public GUIElement {
public:
    static GUIDebugOutput* getInstance();

    static void addOutput(const QString& sNew, bool bClear = false);

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    friend struct Maker;
    GUIDebugOutput();

    void onHotSpot() { bIsVisible(!bIsVisible()); }
    void onCopy();

    Ref<KQSprite> _spHotSpot;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUIText> _txtOutput;
};
