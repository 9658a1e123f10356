#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIBlittedScrollPane;
class GUIText;

// Shows what the client has done since its start, line by line with the time. Developers open and close this panel by a
// tap on an invisible spot below the middle of the upper edge. The panel ends when the game opens, and lines that come
// later are dropped.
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
