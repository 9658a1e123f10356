#pragma once

#include "core/remoteservice/Order.h"
#include "runtime/base/Literal.h"

class Data_sponsor_club;

// The calls about who pays the club, or wants to.
namespace SponsorGateway {

// Hand it to NewAnswer::listen() to be called when there are other deals.
inline constexpr Literal DEALS = u"sponsors";

// Asks for the sponsor's contract and the present offers: rows of sponsor_club.
Ref<RPCRequest> deals();

Order accept(const Data_sponsor_club& offer);
// Has all offers replaced by others. It does not matter which of the present ones is given.
Order exchangeOffers(const Data_sponsor_club& offer);
Order cancelContract(const Data_sponsor_club& contract);

} // namespace SponsorGateway
