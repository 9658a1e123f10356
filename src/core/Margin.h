#pragma once

// Narrow margins, half of those that Style has under these names.
struct Margin {
    static constexpr int MARGIN_S = 4;
    static constexpr int MARGIN_STD = 6;
};
