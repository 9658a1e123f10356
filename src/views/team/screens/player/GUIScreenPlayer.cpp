#include "views/team/screens/player/GUIScreenPlayer.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/messages/PlayerListMessage.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUIMultiList.h"
#include "views/team/screens/player/GUISquadDetails.h"

// Shows the list, unless the player comes back to what he left.
void GUIScreenPlayer::showList()
{
    if (!squadList())
        _expanded = buildForm(true);
}

Ref<GUISquadDetails> GUIScreenPlayer::buildForm(bool bExpanded)
{
    Ref<GUISquadDetails> form = make<GUISquadDetails>(getContainer(), bExpanded, bIsUser);
    form->nColorDecorationBar = nColorDecorationBar;
    form->setSize(getContainerWidth(), getContainerHeight());
    if (!sTeamSpirit.isEmpty())
        form->setTeamSpirit(sTeamSpirit);
    form->addEventListener(PlayerListMessage::CONTRACT, {this, &GUIScreenPlayer::onContract});
    form->addEventListener(PlayerListMessage::EXPAND, {this, &GUIScreenPlayer::onExpand});
    return form;
}

const Ref<GUIPlayerList>& GUIScreenPlayer::playerList() const { return squadList()->playerList(); }

// Shows the short list, whose rows stand where the wide list had them. Only a new one begins with the tapped footballer
// in the middle.
void GUIScreenPlayer::onContract()
{
    const bool bIsNew = !_details;
    showDetails(_expanded->dataPlayer());
    if (!bIsNew)
        _details->scrollLike(*_expanded);
}

void GUIScreenPlayer::showDetails(const Ref<Data_player>& player)
{
    _bExpandedList = false;
    if (!_details)
        _details = buildForm(false);
    if (_expanded) {
        _expanded->hide();
        _details->sortLike(*_expanded);
    }
    _details->show();
    _details->selectPlayer(player);
}

void GUIScreenPlayer::onExpand()
{
    _bExpandedList = true;
    _details->hide();
    if (!_expanded)
        _expanded = buildForm(true);
    _expanded->sortLike(*_details);
    _expanded->scrollLike(*_details);
    _expanded->dataPlayer(_details->dataPlayer());
    // Selects nobody, so that a tap on the same footballer counts again.
    _expanded->playerList()->multiList()->selectRow(-1);
    _expanded->show();
}

// Returns nullptr when the footballer has left the club since.
Ref<Data_player> GUIScreenPlayer::playerOf(const Value& arg) const
{
    const Ref<const DataVect> squad = bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    const auto* player = arg.toObject<Data_v_player>();
    const auto* link = arg.toObject<UserEventJumpLink>();
    return player || link ? squad->getElementById<Data_player>(player ? player->player_id : link->nId) : nullptr;
}

void GUIScreenPlayer::arrive(const Value& args)
{
    const Ref<Data_player> player = args.size() == 1 ? playerOf(args.at(0)) : nullptr;
    if (!player)
        return showList();
    showDetails(player);
    const auto* link = args.at(0).toObject<UserEventJumpLink>();
    if (link && link->sDetail == u"contract")
        _details->playerProfile()->selectProfileTab(GUIUserPlayerProfile::CONTRACT);
    else if (link && link->sDetail == u"training")
        _details->playerProfile()->selectProfileTab(GUIUserPlayerProfile::TRAINING);
}
