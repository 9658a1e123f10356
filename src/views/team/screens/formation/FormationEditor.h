#pragma once

#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/rules/LineUp.h"
#include "runtime/base/Event.h"

#include <functional>

// The line-up that is being edited, and all that its screen shows of it. The parts of the screen read it here, change it here,
// and hear of each other's changes from here; none keeps a copy:
//
//     _editor->change([&](Data_formation_base& formation) { formation.tactic = u"prop_defence"_s; });
class FormationEditor : public EventDispatcher {
public:
    // The line-up, the presets, or what is saved. Listeners compare with what they show: most changes touch little.
    static constexpr Literal CHANGED = u"formationChanged";
    // Only what the pitch shows of it.
    static constexpr Literal VIEW_CHANGED = u"formationViewChanged";

    // What the pitch shows beside the players' places.
    struct View {
        // A tactic or a marking whose lines are drawn, or none.
        QString sDrawing = u"none"_s;
        bool bPlayers = true;
        LineUp::Influences influences;
        // A preset is looked at.
        bool bPreview = false;
        // Whose roles are shown; nobody is 0.
        qint64 nPlayerId = 0;

        bool operator==(const View& other) const;
    };

    struct Material {
        Ref<Data_match> match;
        Ref<Data_formation_base> formation;
        QList<Ref<Data_formation_type>> types;
        QList<Ref<Data_formation_preset>> presets;
        // Of earlier matches.
        QList<Ref<Data_formation_base>> former;
    };
    void open(const Material& material);
    bool bIsOpen() const { return bool(_material.formation); }

    const Data_match& match() const { return *_material.match; }
    const Data_formation_base& formation() const { return *_material.formation; }
    const QList<Ref<Data_formation_type>>& types() const { return _material.types; }
    const QList<Ref<Data_formation_preset>>& presets() const { return _material.presets; }
    const QList<Ref<Data_formation_base>>& former() const { return _material.former; }
    Data_formation_preset* presetOf(int nSlot) const;
    // The chosen one; the last one in place of one that there is not, none without any.
    Data_formation_type* type() const;

    void change(const std::function<void(Data_formation_base&)>& edit);
    // The player chooses another formation, into which his starters are put.
    void choose(const Data_formation_type& type);
    // The choices of another line-up, a preset or that of a former match. They say nothing about a half-time card.
    void load(const Data_formation_base& formation);
    // One that was there before.
    void restore(const Data_formation_base& formation);

    const View& view() const { return _view; }
    void show(const std::function<void(View&)>& edit);

    // Against what the server has.
    bool bIsUnsaved() const;
    // The server has this one for the match.
    void saved(const Data_formation_base& formation);
    void savedPreset(int nSlot, const Data_formation_base& formation);
    // The server tells of a new line-up for the match. It replaces what is edited only if nothing would be lost.
    void received(const Data_formation_base& formation);
    void match(const Ref<Data_match>& match);

    // Until when the line-up can be saved for its match, on the server's clock; 0 while its kick-off is open.
    qint64 nDeadline() const;
    bool bIsDeadlineOver() const;
    // Something of it looks different now: the deadline has just passed, or the squad has changed.
    void refresh() { tellChange(); }

    // The tutorial begins with the formations, and leaves all else locked.
    bool bIsGuided() const;
    void endGuide();
    // Until he has chosen one there, the pitch is empty.
    bool bAwaitsType() const;

private:
    void dropLeavers();
    void tellChange();

    Material _material;
    Ref<Data_formation_base> _saved;
    View _view;
    bool _bGuideEnded = false;
    bool _bTypeChosen = false;
};
