#include "views/team/screens/player/GUIScreenPlayer.h"

#include "core/datas/DataVect.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/messages/PlayerListMessage.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUIMultiList.h"
#include "views/team/screens/player/GUISquadDetails.h"

static constexpr bool Wide = true;

void GUIScreenPlayer::arrive(const Value& args)
{
    const Ref<Data_player> player = args.size() == 1 ? playerOf(args.at(0)) : nullptr;
    if (!player)
        return showList();
    showNarrowForm(player);
    const auto* link = args.at(0).toObject<UserEventJumpLink>();
    if (link && link->sDetail == u"contract")
        _narrowForm->playerProfile()->selectProfileTab(GUIUserPlayerProfile::CONTRACT);
    else if (link && link->sDetail == u"training")
        _narrowForm->playerProfile()->selectProfileTab(GUIUserPlayerProfile::TRAINING);
}

// Returns the footballer whom the argument or its link names; nullptr when he has left the club since.
Ref<Data_player> GUIScreenPlayer::playerOf(const Value& arg) const
{
    const Ref<const DataVect> squad = bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    const auto* player = arg.toObject<Data_v_player>();
    const auto* link = arg.toObject<UserEventJumpLink>();
    if (!player && !link)
        return nullptr;
    return squad->getElementById<Data_player>(player ? player->player_id : link->nId);
}

// Shows the wide form on the first visit. Later the player finds the screen as he has left it.
void GUIScreenPlayer::showList()
{
    if (squadList())
        return;
    _wideForm = buildForm(Wide);
    if (!bIsUser)
        _wideForm->markFirstPlayer();
}

Ref<GUISquadDetails> GUIScreenPlayer::buildForm(bool bWide)
{
    Ref<GUISquadDetails> form = make<GUISquadDetails>(getContainer(), bWide, bIsUser);
    form->nColorDecorationBar = nColorDecorationBar;
    form->setSize(getContainerWidth(), getContainerHeight());
    if (!sTeamSpirit.isEmpty())
        form->setTeamSpirit(sTeamSpirit);
    form->addEventListener(PlayerListMessage::CONTRACT, {this, &GUIScreenPlayer::onContract});
    form->addEventListener(PlayerListMessage::EXPAND, {this, &GUIScreenPlayer::onExpand});
    return form;
}

const Ref<GUIPlayerList>& GUIScreenPlayer::playerList() const { return squadList()->playerList(); }

// Shows the narrow form, scrolled as far as the wide one was. Only a new one begins with the tapped footballer in the
// middle instead.
void GUIScreenPlayer::onContract()
{
    const bool bIsNew = !_narrowForm;
    showNarrowForm(_wideForm->dataPlayer());
    if (!bIsNew)
        _narrowForm->scrollLike(*_wideForm);
}

void GUIScreenPlayer::showNarrowForm(const Ref<Data_player>& player)
{
    _bIsWide = false;
    if (!_narrowForm)
        _narrowForm = buildForm(!Wide);
    if (_wideForm) {
        _wideForm->hide();
        _narrowForm->sortLike(*_wideForm);
    }
    _narrowForm->show();
    _narrowForm->selectPlayer(player);
}

void GUIScreenPlayer::onExpand()
{
    _bIsWide = true;
    _narrowForm->hide();
    if (!_wideForm)
        _wideForm = buildForm(Wide);
    _wideForm->sortLike(*_narrowForm);
    _wideForm->scrollLike(*_narrowForm);
    _wideForm->dataPlayer(_narrowForm->dataPlayer());
    // Nobody is selected in the wide form, so that a tap on the same footballer leads to his profile again.
    _wideForm->playerList()->multiList()->selectRow(-1);
    _wideForm->show();
}
