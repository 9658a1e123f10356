#include "core/ui/text/GUIText.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUI_KQ_Window.h"
#include "runtime/display/Stage.h"
#include "runtime/text/FontFace.h"
#include "runtime/text/TextFormat.h"

#include <QTextLayout>

#include <benchmark/benchmark.h>

namespace {

constexpr int Parts = 200, Texts = 1000;

QString textOf(int index) { return u"Player "_s + QString::number(index); }

void buildWindow(benchmark::State& state)
{
    initGameLook();
    const auto root = make<KQSprite>();
    Stage::getInstance()->addChild(root);
    for (auto _ : state) {
        const auto window = make<GUI_KQ_Window>(root);
        window->setSize(900, 570);
        window->setTitle(u"Squad"_s);
        for (int i = 0; i < Parts; ++i) {
            if (i % 2)
                make<GUIText>(window->getContainer())->setText(textOf(i));
            else
                make<GUI_KQ_Button>(window->getContainer(), true)->setLabel(textOf(i));
        }
        window->destroy();
    }
}

void layOutLines(benchmark::State& state)
{
    const QFont font = FontFace::of({}).alone;
    int i = 0;
    for (auto _ : state) {
        for (int line = 0; line < Texts; ++line) {
            QTextLayout layout(textOf(++i), font);
            layout.beginLayout();
            layout.createLine().setLineWidth(1'000'000);
            layout.endLayout();
            benchmark::DoNotOptimize(layout.lineAt(0).naturalTextWidth());
        }
    }
}

void setTexts(benchmark::State& state)
{
    std::vector<Ref<GUIText>> texts;
    for (int i = 0; i < Texts; ++i)
        texts.push_back(make<GUIText>(Stage::getInstance()));
    int i = 0;
    for (auto _ : state) {
        for (const Ref<GUIText>& text : texts)
            text->setText(textOf(++i));
    }
    for (const Ref<GUIText>& text : texts)
        text->destroy();
}

} // namespace

// main.cpp tells how to read these names.
BENCHMARK(buildWindow)->Name("A window built and destroyed (under 20 ms)/100 texts and 100 buttons");
BENCHMARK(layOutLines)->Name("1,000 texts set anew (at most 150 %)/QTextLayout");
BENCHMARK(setTexts)->Name("1,000 texts set anew (at most 150 %)/GUIText");
