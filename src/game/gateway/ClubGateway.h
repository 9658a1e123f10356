#pragma once

#include "core/remoteservice/Order.h"

class Data_jersey_type;
class Data_v_avatar;

// The calls by which the player gives his club a name and a look.
namespace ClubGateway {

// Names

// It is refused where no club may have that name.
Ref<RPCRequest> judgeName(const QString& sName);
// Costs the club's money.
Order rename(const QString& sName);
// Rows of nickname. One of them is selected, until the player chooses another one: then they are asked of the gateway again.
Ref<RPCRequest> nicknames();
void forgetNicknames();
Order setNickname(qint64 nNickname);

// Logo and shirts

// Rows of logo_type and of jersey_type.
Ref<RPCRequest> logoDesigns();
Ref<RPCRequest> shirtDesigns();
// One of the game's designs, or the picture that the club has uploaded.
Order setLogo(const Data_v_avatar& logo);
// Sets the shirt for home matches, or the other one.
Order setShirt(bool bHome, const Data_jersey_type& design, qint64 nColor1, qint64 nColor2);

// What the server remembers for the club, such as how often the player has tapped something.
Ref<RPCRequest> remember(const QString& sCounter, int nCount);

} // namespace ClubGateway
