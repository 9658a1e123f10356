#pragma once

#include "gamehost/world/Book.h"

class Answer;

// The money and the stars that the player's club has. All money goes through here, and is booked.
class Purse {
public:
    explicit Purse(const Ground& ground) : _ground(ground), _book(ground) {}

    // Pays money, and stars if the price has both. Refuses the call when there is not enough.
    bool pay(Answer& answer, double money, const Posting& posting, double stars = 0);
    bool payStars(Answer& answer, double stars);
    void earn(Answer& answer, double money, const Posting& posting);
    void earnStars(Answer& answer, double stars);
    // Books money that comes or goes by itself; the client hears of it with its next answer.
    void collect(double money, const Posting& posting);
    void collectStars(double stars);

private:
    using Told = QList<std::pair<QString, Value>>;
    // Both return the changed rows with their tables.
    Told add(double money, const Posting& posting);
    Told addStars(double stars);

    Ground _ground;
    Book _book;
};
