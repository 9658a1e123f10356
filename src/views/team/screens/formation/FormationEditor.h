#pragma once

#include "elements/formation/LineUpEditor.h"
#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/rules/LineUp.h"

#include <functional>

// Holds the line-up that is being edited for a match, and what the pitch shows of it. The parts of the screen change
// both here:
//
//     _editor->change([&](Data_formation_base& formation) { formation.tactic = u"prop_defence"_s; });
class FormationEditor : public LineUpEditor {
public:
    // Tells that the View has changed. The line-up is the same.
    static constexpr Literal VIEW_CHANGED = u"formationViewChanged";
    // Tells that a match has been opened.
    static constexpr Literal OPENED = u"formationOpened";

    // The quests of the tutorial that change how a line-up is edited, with their ids.
    enum Lesson {
        FirstLineUp = 8,
        // Leaves the player nothing but the choice of a formation.
        FormationsOnly = 42,
        // The introduction, which comes before FirstLineUp.
        Beginning = 64,
    };

    // What the pitch shows beside the line-up itself.
    struct View {
        // A tactic or a marking whose lines are drawn, or "none".
        QString sDrawing = u"none"_s;
        // Whether the starters are seen on the pitch.
        bool bPlayers = true;
        // Whose influence on the match is shown in each zone of the pitch.
        LineUp::Influences influences;
        // Whether the player only looks at a preset, or at the line-up of a former match.
        bool bPreview = false;
        // The footballer whose roles are shown; 0 for nobody.
        qint64 nRolesPlayerId = 0;

        bool operator==(const View&) const = default;
    };

    // What the screen has loaded for a match.
    struct Material {
        Ref<Data_match> match;
        Ref<Data_formation_base> formation;
        QList<Ref<Data_formation_type>> types;
        QList<Ref<Data_formation_preset>> presets;
        // The line-ups of earlier matches.
        QList<Ref<Data_formation_base>> former;
    };
    // Begins with the line-up that was loaded, in place of the one before.
    void open(const Material& material);

    const Data_match& match() const { return *_material.match; }
    const Data_formation_base& formation() const { return static_cast<const Data_formation_base&>(lineUp()); }
    // Returns the card that is played for half-time; 0 for none.
    qint64 nCardId() const;
    const QList<Ref<Data_formation_type>>& types() const { return _material.types; }
    const QList<Ref<Data_formation_preset>>& presets() const { return _material.presets; }
    const QList<Ref<Data_formation_base>>& formerLineUps() const { return _material.former; }
    // Returns the preset of a slot; nullptr if there is none. Slots count from 1.
    Data_formation_preset* presetOf(int nSlot) const;
    // Returns the line-up's type of formation. If its id is unknown, that is the last of all types; without any types
    // it is nullptr.
    Data_formation_type* type() const;
    const Data* layout() const override { return bAwaitsType() ? nullptr : type(); }
    Ref<Data> playerOf(qint64 nPlayerId) const override;

    void put(int nPlace, qint64 nPlayerId) override;
    // Lets the roles follow, once everybody who was moved is in his place.
    void endMove();
    // Changes the line-up.
    void change(const std::function<void(Data_formation_base&)>& edit);
    // Shows the player's own line-up in another type of formation, which may have no place for some of its footballers.
    // He may only be comparing. So that one stays his own until he moves somebody, or saves what he sees.
    void choose(const Data_formation_type& type);
    // Takes over whom the server has put into the places.
    void fill(const Data& filled);
    Value draft() const override;
    void resume(const Value& draft) override;
    void received(const Data& lineUp) override;
    // Replaces the line-up by another one, such as a preset or that of a former match. The card for half-time stays.
    void replaceLineUp(const Data_formation_base& formation);

    const View& view() const { return _view; }
    void changeView(const std::function<void(View&)>& edit);

    // Notes that the server has saved this line-up for the match.
    void noteSaved(const Data_formation_base& formation);
    // Notes that the server has saved this line-up as a preset.
    void noteSavedPreset(int nSlot, const Data_formation_base& formation);
    // Takes over news of the match, such as a later kick-off or another card for half-time.
    void takeMatch(const Ref<Data_match>& match);

    // Returns the moment until which the line-up can be saved for its match, on the server's clock; 0 while its
    // kick-off is open.
    qint64 nDeadline() const override;
    bool bIsDeadlineOver() const;

    // Whether the tutorial leads the player, who begins with the formations and finds all else locked.
    bool bIsGuided() const;
    // Unlocks all else, since the first line-up is done.
    void endGuide();
    // Whether the tutorial waits for the player to choose a type. Until then the pitch is empty.
    bool bAwaitsType() const;

protected:
    bool isSameChoice(const Data& a, const Data& b) const override;
    void dropLeavers(Data& lineUp) const override;

private:
    // Whether the player only tries the type on view, and has moved nobody in it.
    bool bOnlyTries() const;
    // Returns the line-up that the player has set up himself.
    Ref<Data> ownLineUp() const;
    Data_formation_base& edited() { return static_cast<Data_formation_base&>(*_lineUp); }

    Material _material;
    View _view;
    // The line-up that the player had set up himself when he chose the type on view, and how it looks in that type.
    Ref<Data> _own;
    Ref<Data> _shown;
    // Whose place is whose, noted before each change that may take it from somebody with a role.
    LineUp::RolePlaces _roles{};
    // Set by endGuide(), since the quest stays active until the player has taken its reward.
    bool _bGuideEnded = false;
    // Whether the player has chosen a type here. The quest hears of it only afterwards.
    bool _bTypeChosen = false;
};
