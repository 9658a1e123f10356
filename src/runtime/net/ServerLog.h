#pragma once

#include <QString>

// Tells the client's log what a server has answered wrongly, a line each, for whoever writes the server. The lines name
// calls, tables, columns and addresses, and give the server's own reason for a refusal. They hold no other value of an
// answer, and what looks like a token, a digest or a signature is struck out of them.
namespace ServerLog {

void tell(const QString& line);
// Logs a line once a run, for what is wrong with every answer of its kind.
void tellOnce(const QString& line);

} // namespace ServerLog
