#pragma once

#include "core/remoteservice/Order.h"

// The calls for advertising films, for which the gateway gives the player something.
namespace FilmGateway {

// Questions

// Asks which film the phone shall play: for a prize of the lottery, or to boost a session of the training.
Ref<RPCRequest> filmForLottery();
Ref<RPCRequest> filmForTraining(qint64 nSession);

// Orders. A film that was watched to its end is named by what it has told the phone then.

Order takePrize(const QString& sFilm);
Order boostTraining(const QString& sFilm);
// Reports whether the coin gave the player a second film. Nobody waits for the answer.
Ref<RPCRequest> reportCoin(qint64 nSession, bool bIsWon);

} // namespace FilmGateway
