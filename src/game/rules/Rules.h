#pragma once

#include "runtime/base/Literal.h"

#include <QList>

#include <array>

// The game's fixed words and limits. The words are those of the server.
class Rules {
public:
    static constexpr Literal FOOT_LEFT = u"l";
    static constexpr Literal FOOT_RIGHT = u"r";
    static constexpr Literal FOOT_BOTH = u"b";

    static constexpr Literal POSITION_KEP = u"kep";
    static constexpr Literal POSITION_DEF = u"def";
    static constexpr Literal POSITION_MID = u"mid";
    static constexpr Literal POSITION_WNG = u"wng";
    static constexpr Literal POSITION_OFF = u"off";
    static constexpr Literal POSITION_DEF_WING = u"def/wng";
    static constexpr Literal POSITION_DEF_MID = u"def/mid";
    static constexpr Literal POSITION_MID_WNG = u"mid/wng";
    static constexpr Literal POSITION_MID_OFF = u"mid/off";
    static constexpr Literal POSITION_WNG_OFF = u"wng/off";

    static constexpr Literal ROLE_CAPTAIN = u"captain";
    static constexpr Literal ROLE_CORNER = u"corner";
    static constexpr Literal ROLE_FREEKICK = u"freekick";
    static constexpr Literal ROLE_PENALTY = u"penalty";

    // The columns of footballers.
    static constexpr Literal PROPERTY_STRENGTH = u"strength";
    static constexpr Literal PROPERTY_EXPERIENCE = u"prop_experience";
    static constexpr Literal PROPERTY_KEEPING = u"prop_kep";
    static constexpr Literal PROPERTY_DEFENSE = u"prop_def";
    static constexpr Literal PROPERTY_MIDFIELD = u"prop_mid";
    static constexpr Literal PROPERTY_WINGPLAY = u"prop_wng";
    static constexpr Literal PROPERTY_OFFENSE = u"prop_off";
    static constexpr Literal PROPERTY_STAMINA = u"prop_stamina";
    static constexpr Literal PROPERTY_FORM = u"prop_form";
    static constexpr Literal PROPERTY_FRESHNESS = u"prop_freshness";

    // The tactics of a line-up. All but "none" are also columns of the club, which tell how well it is trained in them.
    static constexpr Literal TACTIC_NONE = u"none";
    static constexpr Literal TACTIC_PRESSING = u"prop_pressing";
    // The defensive tactic, under both spellings of its name.
    static constexpr Literal TACTIC_DEFENSE = u"prop_defence";
    static constexpr Literal TACTIC_DEFENCE = TACTIC_DEFENSE;
    static constexpr Literal TACTIC_DEF_POWERPLAY = u"prop_def_powerplay";
    static constexpr Literal TACTIC_COUNTERATTACK = u"prop_counterattack";
    static constexpr Literal TACTIC_POWERPLAY = u"prop_powerplay";
    static constexpr Literal TACTIC_KICKNRUSH = u"prop_kicknrush";
    static constexpr Literal TACTIC_OVER_WING = u"prop_over_wing";
    static constexpr Literal TACTIC_STANDARDS = u"prop_standards";
    static constexpr Literal TACTIC_OFFSIDE_TRAP = u"prop_offside_trap";

    static constexpr Literal COMPETITION_LEAGUE = u"league";
    static constexpr Literal COMPETITION_CUP = u"cup";
    static constexpr Literal COMPETITION_INT_MASTERS = u"im";

    // With more yellow cards than these, or with a red one, a footballer is suspended.
    static constexpr int MAX_YELLOW_CARDS_LEAGUE = 2;
    static constexpr int MAX_YELLOW_CARDS_CUP = 1;
    static constexpr int MAX_YELLOW_CARDS_IM = 1;

    static constexpr int NUM_CLUBS_PER_LEAGUE = 12;
    static constexpr int NUM_MATCHES_PER_DAY = 6;
    // The greatest length of a match, in minutes.
    static constexpr int MAX_DURATION_MATCH = 145;

    // The kinds of content that players can report as offensive.
    static constexpr Literal ASPERSE_CLUB_ARENA = u"club_arena";
    static constexpr Literal ASPERSE_CLUB_EMBLEM = u"club_emblem";
    static constexpr Literal ASPERSE_CLUB_NAME = u"club_name";
    static constexpr Literal ASPERSE_GUESTBOOK = u"guestbook";
    static constexpr Literal ASPERSE_MANAGER = u"manager";
    static constexpr Literal ASPERSE_NICKNAME = u"nickname";
    static constexpr Literal ASPERSE_PRESS_RELEASE = u"press_release";
    static constexpr Literal ASPERSE_PRIVATE_MESSAGE = u"private_message";
    static constexpr Literal ASPERSE_TORVEL_DESCRIPTION = u"torvel_description";
    static constexpr Literal ASPERSE_TORVEL_HOMEPAGE = u"torvel_homepage";
    static constexpr Literal ASPERSE_TORVEL_NAME = u"torvel_name";
    static constexpr Literal ASPERSE_YOUTH_NICKNAME = u"youth_nickname";

    static constexpr int MAX_CHARS_PLAYER_NOTE = 250;
    static constexpr int MAX_CHARS_PRESS_RELEASE_BODY = 1000;
    static constexpr int MAX_CHARS_PRESS_RELEASE_HEADER = 40;
    static constexpr int MAX_CHARS_PALYER_NICKNAME = 10;

    // Country code and club database of the licensed top teams.
    static constexpr Literal TOPTEAM_CCODE = u"@@@";

    // The height of a step between a team's efforts. They go up to 100, and the lowest one is 1, not 0.
    static constexpr int ENGAGEMENT_STEPS = 25;
    static constexpr std::array ENGAGEMENT_VALUES = {1, 25, 50, 75, 100};
    static constexpr double MARKET_TO_RESALE_VALUE_COEFFICIENT = 0.8;

    // Whether the word is a footballer's position. A place on the pitch can also be a double one.
    static bool isPosition(const QString& sPosition);
    static bool isDoublePosition(const QString& sPosition);
    // Returns the two positions of a double one, or the position itself.
    static QList<QString> getPositionsOfDoublePosition(const QString& sPosition);
};
