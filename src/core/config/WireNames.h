#pragma once

#include "runtime/base/Literal.h"

// Addresses and names that the client and the game host share. docs/gateway.md tells what is sent and expected.
namespace wire {

// Address of the gateway, below the game host's.
inline constexpr Literal GATEWAY = u"gw/flash.php";
inline constexpr Literal LANGUAGE_FILE = u"getLocale.php";
inline constexpr Literal MAINTENANCE_FILE = u"maintenance.txt";
// Address that takes a club's own logo: a form with the file "logo", in a session that its headers name.
inline constexpr Literal LOGO_UPLOAD = u"upload_logo.php";
// Address of the asset catalogue, below the media host's.
inline constexpr Literal ASSET_CATALOGUE = u"game/kq_lumo/xml/AssetData.csv";

// The gateway's service; its methods are called by this name, a point and the operation.
inline constexpr Literal SERVICE = u"KQ_API_Flash";

// The language keys with which the gateway refuses a name, at the login and for a new account.
inline constexpr Literal LOGIN_REFUSED = u"text_login_error_1";
inline constexpr Literal NAME_TAKEN = u"text_nameexists";

// What a manager decides about one of his footballers: actions of "setElement" on "player", each with its parameters.
inline constexpr Literal PLAYER_NOTE = u"note";                                   // {note}
inline constexpr Literal PLAYER_EXTEND_CONTRACT = u"extend_contract";             // {duration, wage}, as offered
inline constexpr Literal PLAYER_SELL = u"sell";                                   // {price}, as shown
inline constexpr Literal PLAYER_SET_TRAINING_POSITION = u"set_training_position"; // {position}
inline constexpr Literal PLAYER_SET_NUMBER = u"set_number";                       // {trikot_number}

// The action of "setElement" on "youthplayer" that takes him into the first team: {youthplayer_id}.
inline constexpr Literal YOUTHPLAYER_PROMOTE = u"promote";

// Reads by "getData": a page of the transfer market, and a league's play-offs.
inline constexpr Literal TRANSFER_SEARCH = u"transferSearch";
inline constexpr Literal LEAGUE_RELEGATION = u"leagueRelegation";

// The context and action of "processData" that report what somebody has written.
inline constexpr Literal INFRINGEMENT = u"asperse";
inline constexpr Literal REPORT = u"report";

// The action of "setElement" on "friend_invitation" that writes to a friend: {friend_name, friend_email_address}.
inline constexpr Literal INVITE_BY_EMAIL = u"inviteByEmail";
// The page, below the web domain, where that friend registers. The account number of who has invited him follows.
inline constexpr Literal INVITATION_PAGE = u"register?invited_by=";

// What the answers to "nationalCup" and "masters" tell of the own club.
inline constexpr Literal CLUB_CUP = u"club_cup_id";
inline constexpr Literal CLUB_STATE = u"club_cup_state";       // whether it is still in the cup
inline constexpr Literal CLUB_DIVISION = u"club_cup_division"; // the part of the round in which it plays
inline constexpr Literal CLUB_ROUND = u"club_cup_round";

// What the same answers tell of a knock-out tree. They bring one page of it: a part of a round, called a division.
inline constexpr Literal TREE_MATCHES = u"vectCurKOMatchesTree"; // the matches of the page, a list of rows
inline constexpr Literal TREE_CUP = u"nCurrentKOMatchesTreeCupID";
inline constexpr Literal TREE_DIVISION = u"nCurrentKOMatchesTreeDivisionID";
inline constexpr Literal TREE_ROUND = u"nCurrentKOMatchesTreeOfRound";
inline constexpr Literal TREE_IS_OWN = u"bCurrentKOMatchesTreeDivisionIsOwn"; // whether the own club stands on it
inline constexpr Literal TREE_MATCHES_OF_CLUB = u"vectKOMatchesOfClub";       // all matches of the own club in the tree
inline constexpr Literal TREE_FINAL = u"dataFinalMatch";                      // null until both finalists are known

// What only the answers to "masters" tell: of the own club, and of the class and the group on view.
inline constexpr Literal MASTERS_CLUB_GROUP = u"club_cup_prelim_group"; // the group in which the own club plays
inline constexpr Literal MASTERS_CLASS = u"dataCurrentCup";             // the row of the class
inline constexpr Literal MASTERS_GROUP = u"nCurrentLeagueGroupID";
inline constexpr Literal MASTERS_GROUP_TABLE = u"vectCurrentLeagueGroup";         // a list of rows
inline constexpr Literal MASTERS_GROUP_MATCHES = u"vectCurClassGrpPrelimMatches"; // a list of rows

} // namespace wire
