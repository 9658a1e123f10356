#pragma once

#include "gamehost/world/Book.h"

class Answer;

// The money and the stars that the player's club has. All money goes through here, and is booked.
class Purse {
public:
    explicit Purse(const Ground& ground) : _ground(ground), _book(ground) {}

    // What a call costs or brings. Its answer tells the client what is left.
    //
    // Pays money, and stars if the price has both. Refuses the call when there is not enough.
    bool pay(Answer& answer, double money, const Posting& posting, double stars = 0);
    bool payStars(Answer& answer, double stars);
    void earn(Answer& answer, double money, const Posting& posting);
    void earnStars(Answer& answer, double stars);

    // What comes by itself, or goes where it is below 0. The client hears of it with its next answer.
    void collect(double money, const Posting& posting);
    void collectStars(double stars);

private:
    // Changed rows with their tables.
    using Changes = QList<std::pair<QString, Value>>;
    Changes add(double money, const Posting& posting);
    Changes addStars(double stars);

    Ground _ground;
    Book _book;
};
