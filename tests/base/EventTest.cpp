/*
 * Checks the order in which a dispatcher calls its listeners, which events reach them, and how
 * they end. An event starts at the node it is dispatched on and, if it was made to rise, goes on
 * to the node that eventParent() names. The Readers write what they hear into a shared log, whose
 * joined words show the order of calls. The last test compares callbacks by owner and function.
 */
#include "runtime/base/Error.h"
#include "runtime/base/Event.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

struct NewsEvent : Event {
    static constexpr Literal NEWS = u"news";
    // Goes to the constructor of Event, so a NewsEvent climbs to the parents, while an Event made
    // from a type alone stays at its node.
    static constexpr bool Rises = true;
    explicit NewsEvent(const QString& text) : Event(NEWS, Rises), text(text) {}
    // Marks copies with a "!".
    std::unique_ptr<Event> clone() const override { return std::make_unique<NewsEvent>(text + u'!'); }
    QString text;
};

struct Node : EventDispatcher {
    explicit Node(Node* parent = nullptr) : parent(parent) {}
    EventDispatcher* eventParent() const override { return parent; }
    Node* parent;
};

struct Reader : Object {
    Reader(QStringList* log, const QString& name) : log(log), name(name) {}
    void onNews(const NewsEvent& event) { log->append(name + u':' + event.text); }
    void onAnything(const Event&) { log->append(name); }
    void onFailing(const Event&) { throw Error(u"broken"_s); }
    void onPassOn(const NewsEvent& event) { other->dispatchEvent(event); }

    QStringList* log;
    QString name;
    Ref<Node> other;
};

} // namespace

TEST(Event, CallsByPriorityThenByRegistrationAndOnlyForItsClass)
{
    QStringList log;
    const auto node = make<Node>();
    const auto a = make<Reader>(&log, u"a"_s), b = make<Reader>(&log, u"b"_s), c = make<Reader>(&log, u"c"_s);
    node->addEventListener(NewsEvent::NEWS, {a.get(), &Reader::onNews});
    node->addEventListener(NewsEvent::NEWS, {b.get(), &Reader::onAnything});
    // Priority 5 goes before the default, so c is called first although it was added last.
    node->addEventListener(NewsEvent::NEWS, {c.get(), &Reader::onNews}, 5);
    // The same listener once more counts only once.
    node->addEventListener(NewsEvent::NEWS, {a.get(), &Reader::onNews});
    node->dispatchEvent(NewsEvent(u"goal"_s));
    EXPECT_EQ(log.join(u' '), u"c:goal a:goal b");

    // A plain event of the same type does not reach functions that take a NewsEvent.
    log.clear();
    node->dispatchEvent(Event(NewsEvent::NEWS));
    EXPECT_EQ(log.join(u' '), u"b");
}

TEST(Event, FunctionsListenForAsLongAsTheirOwnerLives)
{
    QStringList log;
    const auto node = make<Node>();
    Ref<Object> owner = make<Reader>(&log, u"owner"_s);
    // Kept in a variable, since removal needs an equal listener, and a second lambda with the same
    // text would have a type of its own.
    const Listener reads{owner.get(), [&](const NewsEvent& event) { log.append(event.text); }};
    node->addEventListener(NewsEvent::NEWS, reads);
    node->addEventListener(NewsEvent::NEWS, {owner.get(), [&] { log.append(u"heard"_s); }});
    node->dispatchEvent(NewsEvent(u"goal"_s));
    node->removeEventListener(NewsEvent::NEWS, reads);
    node->dispatchEvent(NewsEvent(u"save"_s));
    // This was the last Ref to the owner, so "miss" finds no listener. "heard" comes twice, for
    // "goal" and for "save".
    owner = nullptr;
    node->dispatchEvent(NewsEvent(u"miss"_s));
    EXPECT_EQ(log.join(u' '), u"goal heard heard");
}

TEST(Event, ListenersMayGoAndComeDuringADispatch)
{
    QStringList log;
    const auto node = make<Node>();
    const auto late = make<Reader>(&log, u"late"_s), stays = make<Reader>(&log, u"stays"_s);
    Ref<Reader> dies = make<Reader>(&log, u"dies"_s);
    struct Changer : Object {
        std::function<void()> change;
        void onEvent(const Event&) { change(); }
    };
    const auto changer = make<Changer>();
    // Runs as the first listener, while the other three are still to be called. Removing and
    // adding `late` gives it a new registration, and `dies` loses its last Ref, so neither of them
    // may be called in this round.
    changer->change = [&] {
        node->removeEventListener(NewsEvent::NEWS, {late.get(), &Reader::onAnything});
        node->addEventListener(NewsEvent::NEWS, {late.get(), &Reader::onAnything});
        dies = nullptr;
    };
    node->addEventListener(NewsEvent::NEWS, {changer.get(), &Changer::onEvent});
    node->addEventListener(NewsEvent::NEWS, {late.get(), &Reader::onAnything});
    node->addEventListener(NewsEvent::NEWS, {dies.get(), &Reader::onAnything});
    node->addEventListener(NewsEvent::NEWS, {stays.get(), &Reader::onAnything});
    // `late` was registered anew meanwhile, and hears only the next event.
    node->dispatchEvent(Event(NewsEvent::NEWS));
    EXPECT_EQ(log.join(u' '), u"stays");
}

TEST(Event, RisesOnlyWhenMadeToAndIsCopiedWhenPassedOn)
{
    QStringList log;
    const auto root = make<Node>();
    const auto leaf = make<Node>(root);
    const auto reader = make<Reader>(&log, u"root"_s), passes = make<Reader>(&log, u"leaf"_s);
    // Has no parent, so the event that is passed on to it cannot reach the root as well.
    passes->other = make<Node>();
    const auto other = make<Reader>(&log, u"other"_s);
    passes->other->addEventListener(NewsEvent::NEWS, {other.get(), &Reader::onNews});
    leaf->addEventListener(NewsEvent::NEWS, {passes.get(), &Reader::onPassOn});
    root->addEventListener(NewsEvent::NEWS, {reader.get(), &Reader::onNews});
    // The leaf comes first: `passes` sends the event on, and `other` reads the copy marked with
    // "!". Then the event itself rises, and the root reads its unmarked text.
    leaf->dispatchEvent(NewsEvent(u"goal"_s));
    EXPECT_EQ(log.join(u' '), u"other:goal! root:goal");

    // A plain event does not rise to the root.
    log.clear();
    leaf->dispatchEvent(Event(NewsEvent::NEWS));
    EXPECT_TRUE(log.isEmpty());
}

TEST(Event, AnErrorEndsOneListenerOnly)
{
    QStringList log;
    setErrorHandler([&](const QString& message, const QString& chain) {
        EXPECT_FALSE(chain.isEmpty());
        log.append(message);
    });
    const auto node = make<Node>();
    const auto fails = make<Reader>(&log, u"fails"_s), next = make<Reader>(&log, u"next"_s);
    node->addEventListener(NewsEvent::NEWS, {fails.get(), &Reader::onFailing});
    node->addEventListener(NewsEvent::NEWS, {next.get(), &Reader::onAnything});
    // The error handler logs "broken" for the failing listener, then the dispatch goes on with
    // `next`.
    node->dispatchEvent(Event(NewsEvent::NEWS));
    // The handler refers to the local log, so it must be gone before the test ends.
    setErrorHandler(nullptr);
    EXPECT_EQ(log.join(u' '), u"broken next");
}

TEST(Callback, PairsAreEqualWhenBothHalvesAre)
{
    struct Counter : Object {
        int sum = 0;
        void add(int a, int b) { sum += a * b; }
        void once() { ++sum; }
    };
    const auto one = make<Counter>();
    auto two = make<Counter>();
    // A function may take fewer arguments than the callback has: once() takes none.
    const Callback<int, int> add(one.get(), &Counter::add);
    const Callback<int, int> once(one.get(), &Counter::once);
    EXPECT_EQ(add, (Callback<int, int>(one.get(), &Counter::add)));
    EXPECT_FALSE(add == once);
    EXPECT_FALSE(add == (Callback<int, int>(two.get(), &Counter::add)));
    // Adds 2 * 3 = 6. Then once() drops both arguments and adds 1, which makes 7.
    add(2, 3);
    once(2, 3);
    EXPECT_EQ(one->sum, 7);

    const Callback<int, int> function(one.get(), [&](int a) { one->sum = a; });
    EXPECT_EQ(function, (Callback<int, int>(function)));
    function(9, 1);
    EXPECT_EQ(one->sum, 9);

    // A new object often lies where one has just gone.
    const Callback<int, int> late(two.get(), &Counter::add);
    // `late` still belongs to the object that ends here, so it must differ from a callback on the
    // new one even at the same address.
    two = nullptr;
    two = make<Counter>();
    EXPECT_FALSE(late == (Callback<int, int>(two.get(), &Counter::add)));
}
