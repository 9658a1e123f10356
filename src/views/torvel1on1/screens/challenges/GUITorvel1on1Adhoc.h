#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"
#include "game/rules/Torvel1on1State.h"

class GUITorvel1on1InfoContainer;

// A single match against another manager. The panel at the left says what it is about, and has a button that leads
// back. At the right is one of three steps: the player chooses how an opponent is found, fills in a form, or sees the
// match. When something begins or ends in the club's one-on-ones, the step that now fits opens by itself, but not while
// the player is filling in a form.
class GUITorvel1on1Adhoc : public GUIElement {
public:
    explicit GUITorvel1on1Adhoc(Sprite* spParent, Torvel1on1State::Contest contest = Torvel1on1State::Adhoc);

    // Opens the step that belongs to the present state.
    virtual void showState();
    virtual void showPreviousMatch();
    // Opens the form for a challenge of this club, a record of club_id, club_db and club_name.
    void challenge(const Value& oClub);
    // Leads from a form to the step before it, and from any other step to the introduction.
    virtual void stepBack();
    // Closes the question whether the player wants to cancel. Returns false if it is not open.
    bool dropQuestion();

    // Whether a link has led the player straight to the present step. Then nothing here lies before it.
    bool bIsEntrance = false;

protected:
    void build() override;
    // Returns the height that the panel and the step leave free above them.
    virtual double nTop() const { return 0; }
    // Makes the panel at the left.
    virtual Ref<GUITorvel1on1InfoContainer> makeInfo();
    void buildInfo();

    // Opens a step in place of the one before it.
    template <class Panel, class... Args>
    Ref<Panel> openStep(const Args&... args)
    {
        closeStep();
        Ref<Panel> panel = make<Panel>(getContent(), args...);
        _step = panel;
        placeStep(panel);
        return panel;
    }
    virtual void closeStep();
    // Sets that BACK leads from this step to the one that belongs to the present state.
    void leadBackToState();
    void openOpponentChoice();
    // Shows the single match (Adhoc) or the match of the cup's round (Cup). Until there is one, shows the challenge or
    // the search from which it may come. With bPrevious, shows the last match.
    void openMatch(Torvel1on1State::Contest contest, bool bPrevious = false);

    const Ref<GUITorvel1on1InfoContainer>& info() const { return _info; }
    const Ref<GUIElement>& step() const { return _step; }
    const ScreenBus& screenBus() const { return _screenBus; }

private:
    void placeStep(GUIElement* panel) const;
    template <class Form>
    Ref<Form> openForm();
    void onFormSent(const ComponentMessageEvent& message);
    void onNews();
    void onWayToOpponent(const ComponentMessageEvent& message);

    // What is played here: single matches, or in a derived panel a cup.
    const Torvel1on1State::Contest _contest;
    Ref<GUITorvel1on1InfoContainer> _info;
    Ref<GUIElement> _step;
    // Whether BACK leads to the step that belongs to the present state, and not to the introduction.
    bool _bLeadsBackToState = false;
    // Whether the player fills in a form that he has not sent yet.
    bool _bIsFillingIn = false;
    // All on which the choice of the step depends, at the last news.
    QString _sSituation;
    ScreenBus _screenBus;
};
