#include "elements/matchSelector/GUIMatchPreview.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/SpritePool.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/Conversion.h"
#include "elements/matchSelector/GUIMatch1on1Feature.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeStateEvent.h"
#include "game/messages/QuestMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"
#include "game/rules/Quests.h"
#include "game/rules/Torvel1on1State.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUI_KQ_Content.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/Tween.h"

namespace {

// The index of the slide with the match after the next one, for which a lesson of the tutorial asks. In the header two
// past matches stand before the next one.
constexpr int SlideOfLaterMatch = 3;
// The seconds after which the invitation covers the matches, if the club plays today.
constexpr double INVITATION_DELAY = 100;

constexpr double Inset = 2, DotsHeight = 16;

qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }

bool isToday(const Data_match& match)
{
    return Conversion::stampToDateString(match.gmt_time) == Conversion::stampToDateString(now());
}

// Whether the player is in a cup of one-on-ones, or waits for an opponent.
bool playsOneOnOnes()
{
    const Torvel1on1State state;
    return state.hasActiveChain() || state.queueEntry(Torvel1on1State::Adhoc) || state.queueEntry(Torvel1on1State::Cup);
}

// Whether the player shall tap the match below the invitation, for a lesson of the tutorial.
bool needsMatch()
{
    constexpr int LessonOfNextMatch = 34;
    return Quests::current().isQuestIDActive(LessonOfNextMatch);
}

} // namespace

void GUIMatchPreview::build()
{
    drawBackground();
    _slideShow = make<GUI_KQ_SlideShow>(this);
    StyleGUISlideShow& style = *_slideShow->styleGUISlideShow();
    style.nMarginContentWidth = style.nMarginContentHeight = style.nMarginControlSection = 0;
    style.nMarginSlideElements = 0;
    style.nHeightControlSection = DotsHeight;
    // The slides reach down behind the dots.
    _slideShow->nAddMaskXOffset = 0;
    _slideShow->nAddMaskHeight = DotsHeight;
    _slideShow->setSize(_width - 2 * Inset, _height - 2 * Inset);
    _slideShow->move(Inset, Inset);
    _slideShow->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMatchPreview::onSlideChanged});
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->addEventListener(QuestMessage::SWITCH_MATCH, {this, &GUIMatchPreview::onSwitchMatch});
}

// Draws the background, which stays hidden until setData().
void GUIMatchPreview::drawBackground()
{
    constexpr double TongueWidth = 270, GreyHeight = 20;
    _spBackground = SpritePool::getSprite(this);
    _spBackground->visible(false);
    const auto panel = make<GUI_KQ_Content>(_spBackground);
    panel->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
    panel->setSize(_width, _height);

    const double yGrey = _height - GreyHeight - Inset;
    const auto strip = SpritePool::getSprite(_spBackground);
    Pen(strip).drawRect(0, yGrey, _width, GreyHeight + Inset, UtilsColor::COLOR_GRAY_MIDDLE_LIGHT);
    const auto tongue = make<GUIImage>(_spBackground);
    tongue->setSize(TongueWidth, GreyHeight);
    tongue->move((_width - TongueWidth) / 2, yGrey);
    tongue->loadImage(u"images/header_tongue.swf"_s);
}

QSizeF GUIMatchPreview::slideSize() const
{
    constexpr double Below = 3;
    return {_slideShow->width(), _slideShow->height() - Below};
}

void GUIMatchPreview::setData(const QList<Ref<Data_match>>& matches, int nSelected)
{
    const Ref<Data_match> shown = _matches.value(getSelectedMatchIndex());
    const bool bWasInvited = bool(_invitation);
    removeInvitation();
    const QList<Ref<Data_match>> before =
        std::exchange(_matches, matches.first(std::min<qsizetype>(matches.size(), MAX_MATCHES)));
    const int nCurrent = observeCurrent();
    updateSlides(before);
    const qint64 nCurrentId = _matches.isEmpty() ? 0 : _matches[nCurrent]->match_id;
    const bool bIsStillCurrent = std::exchange(_nCurrentId, nCurrentId) == nCurrentId;
    // With each new current match the player can be invited again.
    if (!bIsStillCurrent)
        _bIsInvitationSeen = false;
    planInvitation();
    if (bWasInvited != bool(_invitation))
        noteSwitch();

    if (nSelected < 0) {
        // Stays at the match to which the player has turned, unless another one is the current match now.
        const int nShown = shown && bIsStillCurrent ? indexOf(shown->match_id) : -1;
        nSelected = nShown >= 0 ? nShown : nCurrent;
    }
    _slideShow->selectSlide(_bIsLaterMatchWanted ? SlideOfLaterMatch : std::min(nSelected, MAX_MATCHES - 1));
    _spBackground->visible(true);
}

int GUIMatchPreview::observeCurrent()
{
    const qint64 nNow = now();
    int nFound = -1;
    for (int i = 0; i < _matches.size(); ++i) {
        const Ref<Data_match>& match = _matches[i];
        // Called for all matches, also after the current one is found: it lets their clocks run.
        MatchObserver* observer = MatchObserverHandler::follow(match);
        // The observer alone won't do: after a long sleep of the phone it may not have heard of the kick-off yet. But
        // it may hear of the end a little before its time.
        const MatchTimeState* const clock = observer->timeState();
        const bool bIsOver = clock->isOver() || (match->v_endtime < nNow && !clock->isRunning());
        if (nFound >= 0 || bIsOver)
            continue;
        nFound = i;
        observe(observer);
    }
    return nFound >= 0 ? nFound : int(_matches.size() / 2);
}

void GUIMatchPreview::updateSlides(const QList<Ref<Data_match>>& before)
{
    // If the matches are the same, their slides stay: the player may just have put his finger on one.
    if (!std::ranges::equal(_matches, before, {}, &Data_match::match_id, &Data_match::match_id))
        return buildSlides();
    for (int i = 0; i < _matches.size(); ++i)
        slideOf(i)->setData(_matches[i]);
}

void GUIMatchPreview::buildSlides()
{
    _slideShow->clearAllSlides();
    for (const Ref<Data_match>& match : std::as_const(_matches)) {
        const Ref<GUIMatch> slide = _classMatch.make(nullptr);
        slide->nAvatarOffsetY = nAvatarOffsetY;
        slide->setSize(slideSize().width(), slideSize().height());
        slide->setData(match);
        _slideShow->addSlideElement(slide);
        // addSlideElement() has put the slide in the middle of the height, but it belongs to the top.
        slide->move(GUIElement::Unset, 0);
    }
}

GUIMatch* GUIMatchPreview::slideOf(int nIndex) const { return as<GUIMatch>(_slideShow->getSlideElementAt(nIndex)); }
GUIMatch* GUIMatchPreview::getSelectedMatch() const { return slideOf(getSelectedMatchIndex()); }
int GUIMatchPreview::getSelectedMatchIndex() const { return _slideShow->nCurrentIndex(); }

void GUIMatchPreview::onSlideChanged() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }

void GUIMatchPreview::observe(MatchObserver* observer)
{
    if (_observer) {
        _observer->removeEventListener(MatchTimeStateEvent::PRE_KICKOFF, {this, &GUIMatchPreview::onPhase});
        _observer->removeEventListener(MatchTimeStateEvent::STARTED, {this, &GUIMatchPreview::onPhase});
        _observer->removeEventListener(MatchTimeStateEvent::END, {this, &GUIMatchPreview::onEnded});
    }
    _observer = observer;
    observer->addEventListener(MatchTimeStateEvent::PRE_KICKOFF, {this, &GUIMatchPreview::onPhase});
    observer->addEventListener(MatchTimeStateEvent::STARTED, {this, &GUIMatchPreview::onPhase});
    observer->addEventListener(MatchTimeStateEvent::END, {this, &GUIMatchPreview::onEnded});
}

int GUIMatchPreview::indexOf(qint64 nMatchId) const
{
    const auto found = std::ranges::find(_matches, nMatchId, [](const auto& match) { return match->match_id; });
    return found == _matches.end() ? -1 : int(found - _matches.begin());
}

// Shows the same match anew, since what its slide offers depends on the phase.
void GUIMatchPreview::onPhase()
{
    const int nIndex = indexOf(_observer->nMatchId());
    // While new matches come in, there may be no slide yet.
    if (GUIMatch* const slide = slideOf(nIndex))
        slide->setData(_matches[nIndex]);
}

void GUIMatchPreview::onEnded()
{
    const int nIndex = indexOf(_observer->nMatchId());
    if (nIndex < 0)
        return;
    slideOf(nIndex)->setData(_matches[nIndex]);
    if (nIndex + 1 == _matches.size() || !bGoesOn)
        return;
    const Ref<Data_match> next = _matches[nIndex + 1];
    observe(MatchObserverHandler::follow(next));
    _nCurrentId = next->match_id;
    _bIsInvitationSeen = false;
    _slideShow->selectSlide(nIndex + 1);
}

void GUIMatchPreview::onSwitchMatch()
{
    if (std::exchange(_bIsLaterMatchWanted, true))
        return;
    // Usually the next match is shown, and the slide behind it is that of the later one. If the player has turned to
    // another match meanwhile, he comes to the later one with the next news, by setData().
    _slideShow->selectSlide(_slideShow->getNextPossibleIndex());
}

// Shows the invitation, from the club's second day on: at once, or later if the club has a match today.
void GUIMatchPreview::planInvitation()
{
    // A single match is never covered.
    if (!bShowFeature || _bIsInvitationSeen || _matches.size() < 2 || !DataStorage::dataConfigClub()->second_day)
        return;
    bool bPlaysToday = false;
    for (const Ref<Data_match>& match : std::as_const(_matches)) {
        if (!isToday(*match))
            continue;
        bPlaysToday = true;
        _bKnows1on1 |= match->is1on1();
    }
    if (!bPlaysToday && !playsOneOnOnes())
        showInvitation();
    else if (bPlaysToday && !_bKnows1on1)
        delayedCall(INVITATION_DELAY, {this, &GUIMatchPreview::onInvitationDue});
}

void GUIMatchPreview::onInvitationDue()
{
    showInvitation();
    if (_invitation)
        noteSwitch();
}

// Invitation and matches have their buttons in one place. When one takes the other's by itself, a tap that follows at
// once is not meant for it.
void GUIMatchPreview::noteSwitch()
{
    Pointer::getInstance()->cameUp(_invitation ? static_cast<Sprite*>(_invitation.get()) : _slideShow.get());
}

void GUIMatchPreview::showInvitation()
{
    if (needsMatch())
        return;
    _invitation = make<GUIMatch1on1Feature>(this);
    _invitation->setSize(slideSize().width(), slideSize().height());
    _invitation->move(_slideShow->x(), _slideShow->y());
    _invitation->setData();
    _invitation->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMatchPreview::onInvitationSeen});
    _slideShow->hide();
    for (const Literal& sNews : {GameNotificationEventVirtualTorvel1on1::TYPE, GameNotificationEventQuestList::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews, {this, &GUIMatchPreview::onBusy});
}

void GUIMatchPreview::onInvitationSeen()
{
    _bIsInvitationSeen = true;
    removeInvitation();
}

void GUIMatchPreview::removeInvitation()
{
    cancelDelayedCall({this, &GUIMatchPreview::onInvitationDue});
    if (!_invitation)
        return;
    for (const Literal& sNews : {GameNotificationEventVirtualTorvel1on1::TYPE, GameNotificationEventQuestList::TYPE})
        NotificationSystem::getInstance()->removeEventListener(sNews, {this, &GUIMatchPreview::onBusy});
    std::exchange(_invitation, nullptr)->destroy();
    _slideShow->show();
}

void GUIMatchPreview::onBusy()
{
    if (!_invitation || !(playsOneOnOnes() || needsMatch()))
        return;
    removeInvitation();
    noteSwitch();
}
