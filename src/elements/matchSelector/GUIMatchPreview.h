#pragma once

#include "elements/matchSelector/GUIMatch.h"
#include "runtime/base/ClassId.h"

class GUIMatch1on1Feature;
class GUI_KQ_SlideShow;
class MatchObserver;

using MatchSlideClass = Class<GUIMatch(KQSprite*)>;

// A club's matches around the one that matters now. When that match is over, the next one takes its place. Now and then
// it invites the player to a match of one against one.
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

    // The distance of the slides' emblems from their upper edge.
    quint32 nAvatarOffsetY = 4;
    // Whether a slide invites to a one-on-one.
    bool bShowFeature = true;
    // Whether the preview turns to the next match, when the one that matters is over.
    bool bGoesOn = true;

    // Shows the matches. Without an index it turns to the match that matters or, as long as that is the same as before,
    // stays at the one to which the player has turned.
    void setData(const QList<Ref<Data_match>>& matches, int nSelected = -1);

    // Return the match that is shown, and its index; nullptr and -1 without matches.
    GUIMatch* getSelectedMatch() const;
    int getSelectedMatchIndex() const;

protected:
    void build() override;

private:
    void drawGround();
    void buildSlides();
    QSizeF slideSize() const;
    GUIMatch* slideOf(int nIndex) const;
    int indexOfFollowed() const;

    void follow(MatchObserver* observer);
    void onStarted();
    void onEnded();
    void onSlideChanged();
    void onSwitchMatch();

    void planFeature();
    void showFeature();
    void removeFeature();
    void onBusy();
    void onFeatureSeen();

    const MatchSlideClass _classMatch;
    QList<Ref<Data_match>> _matches;
    // Observes the match that matters.
    Ref<MatchObserver> _observer;
    Ref<KQSprite> _spGround;
    Ref<GUI_KQ_SlideShow> _slideShow;
    Ref<GUIMatch1on1Feature> _feature;
    bool _bIsFeatureSeen = false;
    // The id of the match that matters.
    qint64 _nMatteringId = 0;
    // Whether the player has played a one-on-one today, and needs no invitation.
    bool _b1on1Today = false;
    // Whether a lesson of the tutorial is about the match after the next one.
    bool _bIsSlideForced = false;
};
