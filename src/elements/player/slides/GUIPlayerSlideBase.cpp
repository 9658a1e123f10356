#include "elements/player/slides/GUIPlayerSlideBase.h"

#include "core/datas/SameRecord.h"
#include "elements/player/PlayerWatch.h"
#include "game/records/DataPlayer.h"
#include "look/panels/GUIInfoContainer.h"

void GUIPlayerSlideBase::build()
{
    constexpr double AboveMiddle = 3, BelowMiddle = 5;
    const double yMiddle = std::floor(_height * _nRatioTopBottom);
    _infoContTop = make<GUIInfoContainer>(getContent());
    _infoContTop->setSize(_width, _nRatioTopBottom < 1 ? yMiddle - AboveMiddle : _height);
    if (_nRatioTopBottom < 1) {
        _infoContBottom = make<GUIInfoContainer>(getContent());
        _infoContBottom->setSize(_width, _height - yMiddle - BelowMiddle);
        _infoContBottom->move(0, yMiddle + BelowMiddle);
    }
    _watch = make<PlayerWatch>(Callback<Ref<Data>>{this, &GUIPlayerSlideBase::onPlayer});
}

void GUIPlayerSlideBase::setData(const Ref<Data_v_player_master>& player, bool bForceUpdate)
{
    const bool bIsNew = !sameRecord(player, _player);
    _player = player;
    _watch->watch(player);
    if (bIsNew || bForceUpdate)
        update();
}

void GUIPlayerSlideBase::onPlayer(const Ref<Data>& player)
{
    constexpr bool ForceUpdate = true;
    setData(as<Data_v_player_master>(player), ForceUpdate);
}

Ref<Data_v_player> GUIPlayerSlideBase::vDataPlayer() const { return as<Data_v_player>(_player); }
