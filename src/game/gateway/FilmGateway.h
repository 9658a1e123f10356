#pragma once

#include "core/remoteservice/Order.h"

// The calls for advertising films, for which the gateway gives the player something.
namespace FilmGateway {

// Questions

// Ask which film the phone shall play, for a prize of the lottery or to boost a session of the training.
Ref<RPCRequest> filmForLottery();
Ref<RPCRequest> filmForTraining(qint64 nSession);

// Orders. sFilm is what the film has told the phone at its end, by which the gateway knows that it was watched.

Order takePrize(const QString& sFilm);
Order boostTraining(const QString& sFilm);
// Reports how the coin has fallen that decides whether the player gets a second film. Nobody waits for the answer:
// execute() this call.
Ref<RPCRequest> reportCoin(qint64 nSession, bool bIsWon);

} // namespace FilmGateway
