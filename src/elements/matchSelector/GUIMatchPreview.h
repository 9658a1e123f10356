#pragma once

#include "elements/matchSelector/GUIMatch.h"
#include "runtime/base/ClassId.h"

class GUIMatch1on1Feature;
class GUI_KQ_SlideShow;
class MatchObserver;

using MatchSlideClass = Class<GUIMatch(KQSprite*)>;

// A slide show of some of a club's matches. It begins with the current match: the first one that is not over. When that
// ends, it turns to the next one. On some days an invitation to a one-on-one covers the matches.
//
//     _preview = make<GUIMatchPreview>(getContent(), classOf<GUIMatchHeader>());
//     _preview->setSize(386, 112);
//     _preview->setData(matches);
//
// ElementEvent::CHANGE_EVENT tells that another match is shown.
class GUIMatchPreview : public GUIElement {
public:
    static constexpr int MAX_MATCHES = 5;

    GUIMatchPreview(Sprite* spParent, const MatchSlideClass& classMatch) : GUIElement(spParent), _classMatch(classMatch)
    {}

    // The distance of the emblems from the upper edge of the slides.
    quint32 nAvatarOffsetY = 4;
    // Whether the player can be invited to a one-on-one.
    bool bShowFeature = true;
    // Whether the preview turns to the next match when the current one is over.
    bool bGoesOn = true;

    // Shows the matches, and turns to the one of that index. Without an index it stays at the match to which the player
    // has turned. Once there is another current match, it turns to that.
    void setData(const QList<Ref<Data_match>>& matches, int nSelected = -1);

    // Return the match that is shown, and its index; nullptr and -1 without matches.
    GUIMatch* getSelectedMatch() const;
    int getSelectedMatchIndex() const;

protected:
    void build() override;

private:
    void drawBackground();
    // Shows the matches on their slides. `before` are those that the slides have shown until now.
    void updateSlides(const QList<Ref<Data_match>>& before);
    void buildSlides();
    QSizeF slideSize() const;
    GUIMatch* slideOf(int nIndex) const;
    // Returns the index of a match; -1 if it is not among the matches any more.
    int indexOf(qint64 nMatchId) const;

    // Observes the current match, and returns its index. If all are over, that is the one in the middle, which needs no
    // observer.
    int observeCurrent();
    void observe(MatchObserver* observer);
    void onPhase();
    void onEnded();
    void onSlideChanged();
    void onSwitchMatch();

    void planInvitation();
    void onInvitationDue();
    void noteSwitch();
    void showInvitation();
    void removeInvitation();
    void onBusy();
    void onInvitationSeen();

    const MatchSlideClass _classMatch;
    QList<Ref<Data_match>> _matches;
    // Observes the current match.
    Ref<MatchObserver> _observer;
    Ref<KQSprite> _spBackground;
    Ref<GUI_KQ_SlideShow> _slideShow;
    Ref<GUIMatch1on1Feature> _invitation;
    bool _bIsInvitationSeen = false;
    // The id of the current match; 0 without matches.
    qint64 _nCurrentId = 0;
    // Whether there has been a one-on-one today, or on a day before since the preview was made. Who has played one
    // knows where to find them, and is not invited any more on days on which his club plays.
    bool _bKnows1on1 = false;
    // Whether a lesson of the tutorial has asked for the match after the next one. From then on all news turn to it,
    // until the next login: the header stays with what the lesson has taught.
    bool _bIsLaterMatchWanted = false;
};
