#pragma once

#include "play/Play.h"

#include <span>

struct Write;

// The player who gives the orders below. What leads him there is a plain function, so all that it needs is public.
struct Hand : Play {
    Hand() : Play({1024, 768}) {}

    using Play::driver;
    using Play::enter;
    using Play::host;
    using Play::open;
    using Play::parts;
    using Play::tap;

    // Lets the gateway be an old one, whose ids are large.
    void useLargeIds();
    // Returns the id by which the client knows a row of the host's.
    double known(int nId) const { return nId + _nIdsMoved; }

    // Leads him to the place of an order, where only its taps are missing.
    void choose(const Write& write);
    // Calls the gateway from his other phone.
    void callFromOtherPhone(const QString& operation, const QList<Value>& arguments);

    // Returns the arguments of the latest call of that name; none if there was no such call.
    QList<Value> argumentsOf(const QString& call) const;
    // Returns the host's first row with these columns.
    Value firstRow(const QString& table, const Value& columns);
    // Returns all texts on view, without clocks and without the hint about observed youth, which closes by itself.
    QStringList shownTexts() const;

private:
    double _nIdsMoved = 0;
};

// An order that a player can give.
struct Write {
    const char* name;
    // Leads the player to where he gives the order, and chooses.
    void (*choose)(Hand&);
    // What he taps then. The last tap sends the order.
    QStringList taps;
    QString call;
    // Some of the call's arguments, which tell of the choice. A call that names a row has it as "id".
    Value parameters;
    // Whether the call only sets something, so that it is sent again when its answer is lost. Of all others the client
    // finds out whether they were done.
    bool isSentAgain = false;
};

// Returns all orders. Whoever builds a new one adds it to the table in Writes.cpp.
std::span<const Write> writes();
const Write& writeNamed(const char* name);

// Names a test after its row in a table.
inline constexpr auto rowName = [](const auto& test) { return std::string(test.param.name); };

// A footballer who is not the first in the list.
inline constexpr int Delacour = 31015;
// The plot of the medical centre, where the builders are at work.
inline constexpr int Medical = 239;
