#pragma once

// What the player has set. Phones are spared the effects.
class Settings {
public:
    static inline bool bHasEffects = false;
    static bool ALPHA_ON() { return bHasEffects; }
    static bool FILTER_ON() { return bHasEffects; }
    static bool PATTERN_ON() { return bHasEffects; }
    static bool ANIMATIONS_ON() { return bHasEffects; }
};
