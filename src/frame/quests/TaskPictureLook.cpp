#include "frame/quests/TaskPictureLook.h"

#include <algorithm>
#include <limits>

namespace {

constexpr Rgb Grey = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
constexpr int Last = std::numeric_limits<int>::max();

// Numbers from the first to the last one.
struct Range {
    constexpr Range(int nOnly) : nFirst(nOnly), nLast(nOnly) {}
    constexpr Range(int nFirst, int nLast) : nFirst(nFirst), nLast(nLast) {}
    bool contains(int n) const { return n >= nFirst && n <= nLast; }

    int nFirst;
    int nLast;
};
constexpr Range All = {0, Last};

// What differs from the usual look: plain white words in the middle of their place.
struct Case {
    int nQuestId;
    Range tasks;
    Range items;
    double y = 6;
    quint32 nSize = TextLook::STD;
    std::optional<Rgb> nColor = {};
    bool bBold = false;
    bool bLeft = false;
    double x = 0;
};

constexpr quint32 S = TextLook::STD_S, XS = TextLook::STD_XS, XXS = TextLook::STD_XXS, L = TextLook::STD_L,
                  XL = TextLook::STD_XL, XXL = TextLook::STD_XXL;
// The first case that fits counts.
constexpr Case Cases[] = {
    {.nQuestId = 7, .tasks = 1, .items = All, .y = 1, .nSize = L},
    {.nQuestId = 7, .tasks = 2, .items = 0, .y = 1, .nSize = L, .bBold = true, .bLeft = true},
    {.nQuestId = 7, .tasks = 2, .items = {1, 3}, .y = 1, .nSize = L, .nColor = Grey, .bLeft = true},
    {.nQuestId = 7, .tasks = 2, .items = 4, .y = 1, .nSize = L, .bLeft = true},
    {.nQuestId = 7, .tasks = 2, .items = 5, .y = 1, .nSize = L, .bBold = true},
    {.nQuestId = 7, .tasks = 2, .items = 6, .y = 1, .nSize = L, .nColor = Grey, .bLeft = true},
    {.nQuestId = 8, .tasks = 0, .items = All, .y = 3},
    {.nQuestId = 10, .tasks = 0, .items = All, .y = 8},
    {.nQuestId = 13, .tasks = 0, .items = 1, .y = 7},
    {.nQuestId = 14, .tasks = 0, .items = All, .y = 4},
    {.nQuestId = 14, .tasks = 1, .items = 0, .y = 4, .bLeft = true},
    {.nQuestId = 14, .tasks = 1, .items = All, .y = 4},
    {.nQuestId = 20, .tasks = 1, .items = All, .y = 0, .nSize = L, .nColor = Grey},
    {.nQuestId = 30, .tasks = 0, .items = All, .y = 4},
    {.nQuestId = 35, .tasks = 0, .items = All, .y = 2, .nColor = Grey},
    {.nQuestId = 35, .tasks = 1, .items = 0, .y = 2, .nSize = XS, .bBold = true, .bLeft = true},
    {.nQuestId = 35, .tasks = 1, .items = 1, .y = 2, .nColor = Grey, .bBold = true},
    {.nQuestId = 35, .tasks = 1, .items = 3, .y = 2, .nColor = Grey, .bBold = true},
    {.nQuestId = 35, .tasks = 1, .items = 4, .y = 2, .nSize = S, .nColor = Grey, .bLeft = true},
    {.nQuestId = 35, .tasks = 1, .items = {5, 10}, .y = 2, .nSize = S, .nColor = Grey, .bBold = true, .bLeft = true},
    {.nQuestId = 35,
     .tasks = 1,
     .items = {11, 13},
     .y = 2,
     .nSize = XS,
     .nColor = UtilsColor::COLOR_GRAY_LIGHT,
     .bLeft = true},
    {.nQuestId = 35, .tasks = 1, .items = All, .y = 2, .bBold = true},
    {.nQuestId = 35, .tasks = 2, .items = All, .nSize = XXL},
    {.nQuestId = 36, .tasks = 1, .items = All, .y = 0, .nSize = XL, .bBold = true},
    {.nQuestId = 36, .tasks = 2, .items = All, .y = 4, .nSize = L, .nColor = 0x70777C},
    {.nQuestId = 38, .tasks = 1, .items = All, .y = 2, .bBold = true},
    {.nQuestId = 47, .tasks = 2, .items = All, .y = 2, .nColor = Grey},
    {.nQuestId = 51, .tasks = {1, Last}, .items = 0, .y = 1, .nSize = XXS, .bLeft = true},
    {.nQuestId = 51, .tasks = {1, Last}, .items = All, .y = 2, .nSize = XXS},
    {.nQuestId = 52, .tasks = 0, .items = 0, .y = 2.8, .nSize = XXS, .bLeft = true},
    {.nQuestId = 52, .tasks = 0, .items = All, .y = 2.8, .nSize = XXS},
    {.nQuestId = 52, .tasks = 2, .items = All, .y = 0.4, .nSize = XXS},
    {.nQuestId = 55, .tasks = 0, .items = 0, .y = 7},
    {.nQuestId = 55, .tasks = 0, .items = All, .y = 5},
    {.nQuestId = 55, .tasks = 1, .items = All, .y = 2, .nSize = XXS, .bLeft = true},
    {.nQuestId = 60, .tasks = 0, .items = 0, .y = 7},
    {.nQuestId = 60, .tasks = 0, .items = All, .y = 8},
    {.nQuestId = 64, .tasks = 0, .items = 0, .y = 2, .nSize = XXL, .bLeft = true},
    {.nQuestId = 64, .tasks = 0, .items = All, .y = 1, .nSize = XXL, .bLeft = true},
    {.nQuestId = 65, .tasks = 1, .items = All, .y = 2},
    {.nQuestId = 71, .tasks = 1, .items = 0, .y = 5, .nColor = Grey},
    {.nQuestId = 71, .tasks = 1, .items = All, .y = 2},
    {.nQuestId = 73, .tasks = 1, .items = All, .y = 4, .nColor = Grey},
    {.nQuestId = 73, .tasks = 2, .items = 0, .y = 1, .nSize = XS, .nColor = Grey, .bBold = true, .bLeft = true, .x = 4},
    {.nQuestId = 73, .tasks = 2, .items = 1, .y = 3, .nSize = XS, .nColor = Grey, .bLeft = true, .x = 4},
    {.nQuestId = 73, .tasks = 2, .items = All, .y = 0, .nSize = XS, .nColor = Grey, .bLeft = true, .x = 4},
    {.nQuestId = 84, .tasks = 1, .items = All, .y = -2, .nSize = XS, .nColor = Grey, .bBold = true, .bLeft = true},
};
constexpr Case Usual = {.nQuestId = 0, .tasks = All, .items = All};

} // namespace

TaskPictureLook TaskPictureLook::of(int nQuestId, int nTaskId, int nItem, bool bIsSentence)
{
    const auto* const found = std::ranges::find_if(Cases, [&](const Case& each) {
        return each.nQuestId == nQuestId && each.tasks.contains(nTaskId) && each.items.contains(nItem);
    });
    const Case& look = found == std::end(Cases) ? Usual : *found;
    LabelLook text = colorText(look.nColor.value_or(bIsSentence ? Grey : UtilsColor::COLOR_WHITE))
                         .size(look.nSize)
                         .bold(look.bBold)
                         .align(look.bLeft ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::CENTER);
    return {.text = bIsSentence ? text.wrapped() : text, .offset = {look.x, look.y}};
}
