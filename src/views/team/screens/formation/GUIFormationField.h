#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/formation/GUIFormationPitch.h"

class DataVect;
class Data_v_match_influence;
class FormationEditor;
class GUIDarkContent;

// The pitch of the first team. Its bench has a place for each position. The pitch can also show how the tactic and the
// coach influence the match in each zone.
class GUIFormationField : public GUIFormationPitch {
public:
    GUIFormationField(Sprite* spParent, const Ref<FormationEditor>& editor,
                      const Ref<GUIDragManagerClick>& dragManager);

    // Reads how the tactic and the coach influence the match. Called at each visit to the screen, since the player may
    // have another coach by then.
    void loadInfluences();

protected:
    void build() override;
    void fillBench(GUIFormationBench& bench) override;
    void showJersey(int nPlace, bool bStrength) override;
    void showLineUp() override;

private:
    void buildPreviewCover(double nWidth, double nHeight);
    // Whether the line-up has got other footballers or places than the pitch, and not by the player's own moves there.
    bool differsFromPitch();
    // Shows or hides the starters. Whom the player puts on the pitch while they are hidden is seen until the next call.
    void showStarters();
    // Shows what the editor's View says.
    void showView();
    void showInfluences();

    void onInfluences(const Ref<DataVect>& rows);

    const Ref<FormationEditor> _editor;
    // Covers the stepper for what the jerseys show, while the player looks at a preset.
    Ref<GUIDarkContent> _previewCover;
    // The type of formation on the pitch, and whether its starters are shown.
    qint64 _nTypeId = 0;
    bool _bShowsStarters = true;
    PendingRead _influenceCall;
    // How much the tactic and the coach influence the match; nullptr until the gateway has told.
    Ref<Data_v_match_influence> _influences;
};
