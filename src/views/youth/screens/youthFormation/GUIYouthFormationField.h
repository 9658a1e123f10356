#pragma once

#include "elements/formation/GUIFormationPitch.h"

class YouthFormationEditor;

// The pitch of the youth team. Nobody sits on its bench.
class GUIYouthFormationField : public GUIFormationPitch {
public:
    GUIYouthFormationField(Sprite* spParent, const Ref<YouthFormationEditor>& editor,
                           const Ref<GUIDragManagerClick>& dragManager);

protected:
    void init() override;
    void build() override;
    Ref<GUIFormationBench> makeBench() override;
    void showJersey(int nPlace, bool bStrength) override;
    void showLineUp() override;

private:
    const Ref<YouthFormationEditor> _editor;
};
