#include "gamehost/world/VideoAds.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Training.h"

VideoAds::VideoAds(const Host& host, Training& training) : _host(host), _training(training), _rewards(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData videoAds getFyberParameters"_s, this, &VideoAds::noteSession);
    gateway.on(u"processData videoAds flip_won"_s, this, &VideoAds::noteSession);
    // After the first film a coin decides whether the player may watch another one for the session. A lost toss counts
    // as a film.
    gateway.on(u"processData videoAds flip_failed"_s, [this](const Call& call, Answer& answer) {
        noteSession(call, answer);
        constexpr bool IsWatched = false;
        _training.countFilm(_sessionId, IsWatched);
    });
    gateway.on(u"processData videoAds rewardFyberVideo"_s, [this](const Call&, Answer& answer) { rewardFilm(answer); });
}

void VideoAds::beginDay()
{
    Value config = _host.rows.row(u"v_config_club"_s);
    config.set(u"adsales_lottery_video_count"_s, 0);
    _host.gateway.push(u"v_config_club"_s, config);
}

void VideoAds::noteSession(const Call& call, Answer& answer)
{
    const bool isTraining = call.parameters[u"context_type"_s].toText() == u"training_session";
    const Value config = _host.rows.row(u"v_config_club"_s);
    _sessionId = isTraining ? call.parameters[u"context_id"_s] : Value();
    if (!isTraining &&
        config[u"adsales_lottery_video_count"_s].toInt() >= config[u"adsales_lottery_max_video_count"_s].toInt())
        answer.refuse(u"text_error_general"_s);
}

void VideoAds::rewardFilm(Answer& answer)
{
    if (!_sessionId.isNone())
        return _training.countFilm(_sessionId);
    Value config = _host.rows.row(u"v_config_club"_s);
    grow(config, u"adsales_lottery_video_count"_s, 1);
    answer.notify(u"v_config_club"_s, config);
    // Keeps these dice apart from others whose seeds are small numbers too.
    constexpr quint32 Seed = 1280;
    Value prize =
        MixedDice(Seed + _prizes++).draw(_host.rows.table(u"video_lottery_price"_s), u"chance"_s).copyOfMembers();
    prize.set(u"v_won"_s, true);
    answer.add(u"video_lottery_price"_s, prize);
    _rewards.give(answer, prize[u"type"_s].toText(), prize[u"value"_s].toInt(), prize[u"foreign_id"_s]);
}
