/*
 * Checks how long objects live and what ends them. A Ref keeps an object alive and a Weak only
 * watches it, while single() and perLogin() hold one object for a class until endSingles(),
 * endLoginSingles() or resetSingles() ends it. Tests that make singles end them again, so that the
 * next test starts without them.
 */
#include "runtime/base/ClassId.h"
#include "runtime/base/Error.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/base/Single.h"

#include <gtest/gtest.h>

namespace {

struct Part : Object {
    explicit Part(int* living) : living(living) { ++*living; }
    ~Part() override { --*living; }
    void constructed() override { wasConstructed = true; }

    int* living;
    bool wasConstructed = false;
};

struct Screen : Object {
    explicit Screen(int tab) : tab(tab) {}
    int tab;
};
struct ScreenProfile : Screen {
    using Screen::Screen;
};

struct Diary : Object {
    int page = 1;
};

struct Loner : Object {
    // Already asks for itself while it is being made.
    void constructed() override { self = single<Loner>(); }
    // A plain pointer, since a Ref would make the object hold itself.
    Loner* self = nullptr;
};

} // namespace

TEST(Object, LivesAsLongAsSomebodyHoldsIt)
{
    int living = 0;
    Weak<Part> weak;
    {
        Ref<Part> first = make<Part>(&living);
        EXPECT_TRUE(first->wasConstructed);
        Ref<Object> second = first;
        first = nullptr;
        weak = as<Part>(second);
        EXPECT_EQ(living, 1);
        EXPECT_TRUE(weak);
    }
    EXPECT_EQ(living, 0);
    EXPECT_FALSE(weak);
    // Reaching through an empty Weak or Ref throws, so the loss of an object shows up as an Error.
    EXPECT_THROW(weak->wasConstructed = false, Error);
    EXPECT_THROW((void)Ref<Part>()->living, Error);
}

TEST(Object, ACastHoldsAnObjectThatNobodyElseHolds)
{
    int living = 0;
    // The only other Ref is a temporary that ends with this line, so the cast must return a hold
    // of its own.
    const auto part = as<Part>(Ref<Object>(make<Part>(&living)));
    EXPECT_EQ(living, 1);
    EXPECT_TRUE(part->wasConstructed);
}

TEST(Object, ClassesAreValues)
{
    const Class<Screen(int)> profile = classOf<ScreenProfile>();
    EXPECT_EQ(profile, (Class<Screen(int)>(classOf<ScreenProfile>())));
    EXPECT_NE(profile, (Class<Screen(int)>(classOf<Screen>())));
    EXPECT_TRUE(profile.name().endsWith(u"ScreenProfile"));
    // Makes a ScreenProfile, though the type of the variable says Screen.
    const Ref<Screen> made = profile.make(3);
    EXPECT_EQ(made->tab, 3);
    EXPECT_EQ(classIdOf(made), profile);
}

TEST(Object, SinglesBeginAnewAfterTheirEnd)
{
    Weak<Loner> first = single<Loner>();
    EXPECT_EQ(first->self, first.get());
    endSingles();
    EXPECT_FALSE(first);
    EXPECT_TRUE(single<Loner>());
    endSingles();
}

TEST(Object, WhatALoginOwnsEndsWithIt)
{
    const Weak<Loner> stays = single<Loner>();
    perLogin<Diary>()->page = 7;
    EXPECT_EQ(perLogin<Diary>()->page, 7);
    const Weak<Diary> diary = perLogin<Diary>();
    // The old diary lives on in the returned list, for functions that are still reading it.
    const auto ended = endLoginSingles();
    EXPECT_EQ(as<Diary>(ended.at(0))->page, 7);
    // False although `ended` still holds the object: its end counts here, not the last Ref.
    EXPECT_FALSE(diary);
    EXPECT_EQ(perLogin<Diary>()->page, 1);
    EXPECT_TRUE(stays);
    endSingles();
}

TEST(Object, AResetEndsOnlyWhatAsksForIt)
{
    struct Ledger : Diary {
        void constructed() override { endsWithReset(this); }
    };
    perLogin<Diary>()->page = 7;
    perLogin<Ledger>()->page = 7;
    EXPECT_EQ(resetSingles().size(), 1u);
    EXPECT_EQ(perLogin<Diary>()->page, 7);
    EXPECT_EQ(perLogin<Ledger>()->page, 1);
    // Two, because the line above has made a new Ledger beside the Diary that was kept.
    EXPECT_EQ(endLoginSingles().size(), 2u);
    endSingles();
}
