#pragma once

#include "runtime/base/Literal.h"

// Addresses and names under which the client and the game host know the same thing. Whoever needs one that nobody has
// named yet names it here, and both sides read it.
namespace wire {

// Below the game host.
inline constexpr Literal GATEWAY = u"gw/flash.php";
inline constexpr Literal LANGUAGE_FILE = u"getLocale.php";
inline constexpr Literal MAINTENANCE_FILE = u"maintenance.txt";
// Takes a club's own logo: a form with the file "logo", in a session that its headers name.
inline constexpr Literal LOGO_UPLOAD = u"upload_logo.php";
// Below the media host.
inline constexpr Literal ASSET_CATALOGUE = u"game/kq_lumo/xml/AssetData.csv";

// The gateway's service; its methods are called by this name, a point and the operation.
inline constexpr Literal SERVICE = u"KQ_API_Flash";

// The language keys with which the gateway refuses a name, at the login and for a new account.
inline constexpr Literal LOGIN_REFUSED = u"text_login_error_1";
inline constexpr Literal NAME_TAKEN = u"text_nameexists";

// What a manager decides about one of his players: actions of "setElement" on "player". {note}, {duration, wage} as offered,
// {price} as shown, {position}, {trikot_number}
inline constexpr Literal PLAYER_NOTE = u"note";
inline constexpr Literal PLAYER_EXTEND_CONTRACT = u"extend_contract";
inline constexpr Literal PLAYER_SELL = u"sell";
inline constexpr Literal PLAYER_SET_TRAINING_POSITION = u"set_training_position";
inline constexpr Literal PLAYER_SET_NUMBER = u"set_number";

} // namespace wire
