#pragma once

#include "gamehost/GameHost.h"

// Holds all rows of the played club against each other, evening after evening: what one of them says must not be
// impossible by what another one says.
class RowAudit {
public:
    explicit RowAudit(GameHost& host) : _host(host) { compareMoney(); }

    void compare();
    // Forgets the cashbook, as when another club begins.
    void beginAnew() { _unexplained.reset(); }

private:
    QList<Value> rows(const QString& table) const { return _host.rows().table(table); }
    void expectPossibleDates() const;
    // Nobody plays for two clubs or wears a team-mate's number, and each club stands in one league.
    void expectOnePlaceForEach() const;
    // Each footballer's row has the name, the database and the jerseys of the club for which he plays.
    void expectJerseysOfPresentClubs() const;
    // What a footballer has done in this season, and the cards for which he is still to be barred, count in his career.
    void expectWholeCareers() const;
    // No club plays two matches at a time.
    void expectOneMatchAtATime() const;
    // The table of the player's league counts the matches that have been played.
    void expectCountedTable() const;
    // Expects that all money that has come and gone since the last evening stands in the cashbook.
    void compareMoney();

    GameHost& _host;
    // What the club has beyond the sum of its cashbook: what it had before the book's first line.
    std::optional<double> _unexplained;
};
