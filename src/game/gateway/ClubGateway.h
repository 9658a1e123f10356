#pragma once

#include "core/remoteservice/Order.h"

class Data_jersey_type;
class Data_v_avatar;

// The calls by which the player gives his club a name and a look.
namespace ClubGateway {

// Names

// Judges a name for the club. One that it can't have is refused.
Ref<RPCRequest> judgeName(const QString& sName);
Order rename(const QString& sName);
// Asks for the nicknames that a club can have, of which one is selected: rows of nickname.
Ref<RPCRequest> nicknames();
Order setNickname(qint64 nNickname);

// Logo and shirts

// Asks for the game's designs: rows of logo_type and of jersey_type.
Ref<RPCRequest> logoDesigns();
Ref<RPCRequest> shirtDesigns();
// Shows one of the game's designs, or the picture that the club has uploaded.
Order setLogo(const Data_v_avatar& logo);

Order setShirt(bool bHome, const Data_jersey_type& design, qint64 nColor1, qint64 nColor2);

// Lets the server remember a number for the club, such as how often the player has tapped something.
Ref<RPCRequest> setCounter(const QString& sCounter, int nCount);

} // namespace ClubGateway
