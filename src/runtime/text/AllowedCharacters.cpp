/*
 * Turns a pattern into a list of ranges once, then tests single characters against it.
 */
#include "runtime/text/AllowedCharacters.h"

AllowedCharacters::AllowedCharacters(QStringView pattern) : _allowsOthers(pattern.startsWith(u'^'))
{
    bool allowed = true;
    qsizetype at = 0;
    const auto next = [&] {
        if (pattern[at] == u'\\' && at + 1 < pattern.size())
            ++at;
        return pattern[at++];
    };
    while (at < pattern.size()) {
        if (pattern[at] == u'^') {
            allowed = !allowed;
            ++at;
            continue;
        }
        const QChar from = next();
        // A hyphen at the end of the pattern has no partner and stands for itself.
        const bool isRange = at + 1 < pattern.size() && pattern[at] == u'-';
        if (isRange)
            ++at;
        _ranges.push_back({from, isRange ? next() : from, allowed});
    }
}

bool AllowedCharacters::contains(QChar character) const
{
    bool result = _allowsOthers;
    // The last matching range decides: "A-Z^Q" allows Q by its first range and forbids it by its
    // second.
    for (const Range& range : _ranges) {
        if (range.from <= character && character <= range.to)
            result = range.allowed;
    }
    return result;
}
