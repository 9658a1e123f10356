#include "views/team/screens/formation/GUIScreenFormation.h"

#include "core/datas/DataVect.h"
#include "core/timer/GameTimer.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/util/Loading.h"
#include "elements/formation/GUIFormationPanel.h"
#include "elements/formation/LineUpDraft.h"
#include "elements/formation/LineUpLeaving.h"
#include "game/calls/FormationController.h"
#include "game/gateway/LineUpGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/news/SquadNews.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/HotlinkController.h"
#include "game/rules/Quests.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "runtime/time/Tween.h"
#include "views/team/screens/formation/FormationDragging.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationField.h"
#include "views/team/screens/formation/GUIFormationInfluencesRoles.h"
#include "views/team/screens/formation/GUIFormationPresets.h"
#include "views/team/screens/formation/GUIFormationSettings.h"

GUIScreenFormation::GUIScreenFormation(Sprite* spParent)
    : GUI_KQ_Screen(spParent),
      _editor(make<FormationEditor>()),
      _draft(make<LineUpDraft>(_editor, u"line-up"_s)),
      _loader(make<FormationController>())
{}

void GUIScreenFormation::build()
{
    constexpr double SettingsWidth = 502;
    _dragging = make<FormationDragging>(_editor);
    _settings = make<GUIFormationSettings>(getContainer(), _editor, _dragging->manager());
    _settings->setSize(SettingsWidth, getContainerHeight());
    _matchRead.panel(_settings);
    _pitch = make<GUIFormationPanel>(getContainer());
    const double x = SettingsWidth + Style::MARGIN_STD();
    _pitch->setSize(getContainerWidth() - x, getContainerHeight());
    _pitch->move(x, 0);
    buildPitch();
    _dragging->connect(_settings, _field, _pitch);

    const Ref<LineUpLeaving>& leaving = _settings->presets()->leaving();
    leaving->addEventListener(LineUpLeaving::GOES, {this, &GUIScreenFormation::onLeavingAllowed});
    leaving->addEventListener(LineUpLeaving::STAYS, {this, &GUIScreenFormation::onLeavingCancelled});
    _loader->addEventListener(FormationController::FORMATION_READY, {this, &GUIScreenFormation::onMatchLoaded});
    _loader->addEventListener(FormationController::FORMATION_FAILED, {this, &GUIScreenFormation::onMatchFailed});
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIScreenFormation::onLineUpChanged});
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventFormation::TYPE, {this, &GUIScreenFormation::onFormationNews});
    news->addEventListener(GameNotificationEventMatch::TYPE, {this, &GUIScreenFormation::onMatchNews});
    listenToSquad({this, &GUIScreenFormation::onSquadNews});
    constexpr quint32 Minute = 60'000;
    GameTimer::getInstance()->addCallback({this, &GUIScreenFormation::onMinute}, Minute);
}

void GUIScreenFormation::buildPitch()
{
    constexpr double InfluencesTop = 340, InfluencesHeight = 160;
    const double nMargin = Style::MARGIN_S();
    _field = make<GUIFormationField>(_pitch->getContainer(), _editor, _dragging->manager());
    _field->setSize(_pitch->getContainerWidth() - 2 * nMargin, _pitch->getContainerHeight() - 2 * nMargin);
    _field->move(nMargin, nMargin);
    _influences = make<GUIFormationInfluencesRoles>(_pitch->getContainer(), _editor);
    _influences->setSize(_pitch->getContainerWidth(), InfluencesHeight);
    _influences->move(0, InfluencesTop);
}

// Entering

void GUIScreenFormation::arrive(const Value& args)
{
    _field->loadInfluences();
    _linkedLineUp = nullptr;
    if (args.size() == 0) {
        // A player who comes back finds the same match as before, while its line-up can still be saved.
        const bool bStays = _editor->bIsOpen() && !_editor->bIsDeadlineOver();
        return loadMatch(bStays ? _editor->match().match_id : NextMatch);
    }
    // The argument is a jump link, or only the id of a match.
    const Data* link = args.at(0).toObject<Data>();
    if (!link)
        return loadMatch(args.at(0).toUInt());
    const QString sContext = link->get(u"sContext"_s).toText();
    const qint64 nId = link->get(u"nId"_s).toUInt();
    if (sContext == u"formationbase")
        // After a refusal the screen opens for the next match.
        return _linkedCall.start(LineUpGateway::lineUp(nId), {this, &GUIScreenFormation::onLinkedLineUp},
                                 {this, &GUIScreenFormation::onLinkedLineUp});
    if (sContext == u"preset")
        _nLinkedPresetId = nId;
    if (sContext == u"match" && nId != NextMatch)
        return loadMatch(nId, ByLink);
    loadMatch(NextMatch);
}

void GUIScreenFormation::loadNextMatch()
{
    // The arguments may name the former match. A screen that is built anew must not go back to it.
    forgetArguments();
    _settings->presets()->closeDialogs();
    loadMatch(NextMatch);
}

void GUIScreenFormation::loadMatch(qint64 nMatchId, bool bByLink)
{
    constexpr bool WithPresets = true;
    Loading::getInstance()->show(u"initialising"_s);
    _nMatchId = nMatchId;
    _bIsLinked = bByLink;
    _matchRead.showLoading();
    if (bByLink)
        _loader->getLinkedMatch(nMatchId);
    else
        _loader->getMatch(nMatchId, WithPresets);
}

// Loads the match of the line-up that a link asks for. A line-up without a match is shown for the next one.
void GUIScreenFormation::onLinkedLineUp(const Ref<DataVect>& rows)
{
    _linkedLineUp = rows ? rows->getElement<Data_formation_base>() : nullptr;
    loadMatch(_linkedLineUp ? _linkedLineUp->match_id : NextMatch);
}

void GUIScreenFormation::onMatchFailed()
{
    Loading::getInstance()->closePossibleLoading(u"initialising"_s);
    _matchRead.showFailure([this] { loadMatch(_nMatchId, _bIsLinked); }, _loader->reason());
}

void GUIScreenFormation::onMatchLoaded()
{
    Loading::getInstance()->closePossibleLoading(u"initialising"_s);
    const Ref<Data_formation_base>& formation = _loader->dataFormation();
    if (!formation)
        return _matchRead.showEmpty();
    _matchRead.showContent();
    _bWasAhead = secondsLeft(_loader->dataMatch()->v_endtime) > 0;
    // Writes down what is unsaved in the line-up that is open, before another one takes its place.
    _draft->beforeOpening(_loader->dataMatch()->match_id);
    _editor->open({.match = _loader->dataMatch(),
                   .formation = formation,
                   .types = ConstantDataStorage::dataVectFormationTypes()->getElements<Data_formation_type>(),
                   .presets = _loader->presets(),
                   .former = _loader->former()});
    // Shows the line-up that a link asks for.
    if (const Ref<Data_formation_base> linked = std::exchange(_linkedLineUp, nullptr);
        linked && linked->formation_base_id != _editor->formation().formation_base_id)
        _editor->replaceLineUp(*linked);
    _draft->resume();
    returnToFootballer();
    if (const qint64 nPresetId = std::exchange(_nLinkedPresetId, 0))
        _settings->presets()->openLoadDialog(nPresetId);
}

void GUIScreenFormation::returnToFootballer()
{
    HotlinkController* const hotlinks = HotlinkController::getInstance();
    const Value element = hotlinks->getElement(GUIFormationSettings::PLAYER_TO_RETURN_TO);
    if (element.isNone())
        return;
    hotlinks->deleteElement(GUIFormationSettings::PLAYER_TO_RETURN_TO);
    _settings->openPlayerList(element[u"data"_s].toObject<Data_player>());
}

// While the line-up is open

void GUIScreenFormation::onLineUpChanged()
{
    // In the tutorial the player first has to choose a type of formation. Until then the pitch is empty.
    if (_editor->bAwaitsType())
        return;
    const Data_formation_type* type = _editor->type();
    _pitch->showFormation(
        type ? type->label : u"-"_s,
        UtilsFormation::calcTeamMatchStrength(&_editor->formation(), DataStorage::dataVectPlayer()->vectData()));
}

void GUIScreenFormation::onFormationNews(const GameNotificationEventFormation& event)
{
    const Ref<Data_formation_base>& formation = event.dataFormation();
    if (_editor->bIsOpen() && formation->match_id == _editor->match().match_id &&
        formation->club_id == DataStorage::dataClub()->club_id)
        _editor->received(*formation);
}

void GUIScreenFormation::onMatchNews(const GameNotificationEventMatch& event)
{
    if (_editor->bIsOpen() && event.dataMatch()->match_id == _editor->match().match_id)
        _editor->takeMatch(event.dataMatch());
}

// Goes on to the next match after this one: a player who has left the screen open must not arrange a line-up for a
// match that is over. If he has looked up a match that was over already, or has changed something, he stays there.
void GUIScreenFormation::onMinute()
{
    const bool bIsOver = _editor->bIsOpen() && secondsLeft(_editor->match().v_endtime) <= 0;
    if (!bIsVisible() || !bIsOver || !_bWasAhead || _editor->bIsEdited())
        return;
    // Keeps the next minute from loading the match once more, if it is not there by then.
    _bWasAhead = false;
    loadNextMatch();
}

// Shows the line-up anew, since footballers may be injured now, or gone. After a day of training there is news of all
// of them, one after the other. So this waits a moment, and one refresh does for all.
void GUIScreenFormation::onSquadNews()
{
    cancelDelayedCalls(this);
    delayedCall(0, {this, &GUIScreenFormation::refreshLineUp});
}

void GUIScreenFormation::refreshLineUp()
{
    if (_editor->bIsOpen())
        _editor->refresh();
}

// Leaving

void GUIScreenFormation::hide()
{
    _draft->keep();
    GUI_KQ_Screen::hide();
}

bool GUIScreenFormation::hasPostConditionToHandle() const
{
    // Footballers who are still on their way to a place count for what has changed.
    _editor->finishEdits();
    return _editor->bIsUnsaved() && !_editor->bIsDeadlineOver();
}

void GUIScreenFormation::handlePostCondition()
{
    GUI_KQ_Screen::handlePostCondition();
    _settings->presets()->askToSave();
}

void GUIScreenFormation::ignorePostCondition()
{
    GUI_KQ_Screen::ignorePostCondition();
    _settings->presets()->leaving()->withdraw();
}

Ref<Object> GUIScreenFormation::unsaved() const
{
    return hasPostConditionToHandle() ? Ref<Object>(_editor->match().clone()) : nullptr;
}

void GUIScreenFormation::takeUnsaved(const Ref<Object>& unsaved)
{
    // Drops the call for a link, whose answer would load another match.
    _linkedCall.drop();
    loadMatch(as<Data_match>(unsaved)->match_id);
}

void GUIScreenFormation::onLeavingAllowed()
{
    _draft->forget();
    postConditionDone();
}

// Keeps the screen open. The next attempt to leave asks again.
void GUIScreenFormation::onLeavingCancelled() { ignorePostCondition(); }

void GUIScreenFormation::onDestroy()
{
    _loader->drop();
    cancelDelayedCalls(this);
    Loading::getInstance()->closePossibleLoading(u"initialising"_s);
    // The quest of the first line-up has to be done in one go. If it is not done yet, it begins anew.
    if (Quests::current().isQuestIDActive(FormationEditor::FirstLineUp))
        Quests::current().resetQuestSystem();
    if (_dragging)
        _dragging->destroy();
    GUI_KQ_Screen::onDestroy();
}
