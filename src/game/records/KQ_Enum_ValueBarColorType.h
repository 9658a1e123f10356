#pragma once

// The ways in which a value bar can take its colour. No bar of this client asks for them.
struct KQ_Enum_ValueBarColorType {
    static constexpr int SIMPLE = 0;
    static constexpr int GRADIENT = 1;
    static constexpr int ABSOLUT = 2;
};
