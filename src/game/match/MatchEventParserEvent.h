#pragma once

#include "game/match/MatchTimeStateEvent.h"
#include "game/records/DataMatch.h"

// Tells what happens in a match, as MatchEventParser replays it.
class MatchEventParserEvent : public Event {
public:
    // Events that are told on every screen: the phase has changed, and what footballers did.
    static constexpr Literal GAME_STATE_CHANGED = u"game_state_changed";
    static constexpr Literal KEY_EVENT_GOAL = u"goal";
    static constexpr Literal KEY_EVENT_YELLOW_CARD = u"yellow_card";
    static constexpr Literal KEY_EVENT_YELLOW_RED_CARD = u"yellow_red_card";
    static constexpr Literal KEY_EVENT_RED_CARD = u"red_card";
    static constexpr Literal KEY_EVENT_INJURY = u"injury";
    // A footballer was taken off, and his substitute comes on.
    static constexpr Literal KEY_EVENT_EXCHANGE = u"exchange";
    static constexpr Literal KEY_EVENT_INCOMING = u"incoming";
    // Events that are told only while the live ticker is shown. Its commentary has scenes ("snippets") below the minute
    // or a caption, then perhaps information as a text or a table, and a gap ("space"). The actors are the footballers
    // in a scene, one of each side.
    static constexpr Literal SPECIAL_EVENT_TALENT = u"talent";
    static constexpr Literal SPECIAL_EVENT_CARD_EFFECT = u"card_effect";
    static constexpr Literal LIVE_TICKER_SPACE = u"space";
    static constexpr Literal LIVE_TICKER_NEW_CAPTION = u"new_caption";
    static constexpr Literal LIVE_TICKER_NEW_MINUTE = u"new_minute";
    static constexpr Literal LIVE_TICKER_NEW_SNIPPET = u"new_snippet";
    static constexpr Literal LIVE_TICKER_NEW_INFO = u"new_info";
    static constexpr Literal LIVE_TICKER_NEW_INFO_TABLE = u"new_info_table";
    static constexpr Literal LIVE_TICKER_SET_ACTOR = u"set_actor";
    static constexpr Literal LIVE_TICKER_RESET_ACTORS = u"reset_actors";
    // Tells on every screen that the match has begun, and that there is nothing to tell of it yet.
    static constexpr Literal LIVE_TICKER_REPORTER_IN_TRAFFIC = u"reporter_in_traffic";
    // Tells that everything told before is void, and comes anew.
    static constexpr Literal LIVE_TICKER_RELOAD = u"reload";
    // Tells that one snippet, or all that was due, has been told.
    static constexpr Literal EVENTS_PARSED = u"events_parsed";

    struct Details {
        // Why the event is told now. MatchUpdate::Ignore means that it is repeated, for a screen that has just opened.
        MatchUpdate parseType = MatchUpdate::Ignore;
        // The match event from which this one comes, or nullptr.
        Ref<Data_matchevent> matchEvent = nullptr;
        // The side: 0 is home, 1 is away.
        int side = 0;
        // Whether a goal is one of the shoot-out, which names no footballer.
        bool isPenaltyShootout = false;
        // The scene of a "new_snippet", "talent" or "card_effect".
        Ref<Data_v_match_snipobject> snippet = nullptr;
        // The footballer of a "set_actor".
        qint64 playerId = 0;
        // Whether a line is drawn above a "new_minute".
        bool addLine = false;
        // Whether there are snippets above a "new_info" or a "new_info_table".
        bool offset = false;
        // Whether more than one snippet came with an "events_parsed".
        bool scroll = false;
    };

    explicit MatchEventParserEvent(const QString& type) : MatchEventParserEvent(type, Details()) {}
    MatchEventParserEvent(const QString& type, const Details& details) : Event(type), oData(details) {}

    bool isLive() const { return oData.parseType == MatchUpdate::Live; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<MatchEventParserEvent>(*this); }

    const Details oData;
};
