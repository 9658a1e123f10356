#include "core/GameStyle.h"
#include "core/ui/container/GUIContainer.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/GUIText.h"
#include "runtime/display/Stage.h"
#include "runtime/text/FontFace.h"
#include "runtime/text/TextFormat.h"

#include <QTextLayout>

#include <benchmark/benchmark.h>

namespace {

constexpr int Parts = 200, Texts = 1000;

QString textOf(int index) { return u"Player "_s + QString::number(index); }

void buildPanel(benchmark::State& state)
{
    Style::init(GameStyle::metrics());
    Stage* stage = Stage::getInstance();
    for (auto _ : state) {
        const auto panel = make<GUIContainer>(stage);
        panel->setSize(900, 570);
        for (int i = 0; i < Parts; ++i) {
            if (i % 2) {
                make<GUIText>(panel->getContainer())->setText(textOf(i));
            } else {
                const auto button = make<GUIButton>(panel->getContainer(), true);
                button->setLabel(textOf(i));
            }
        }
        panel->destroy();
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

BENCHMARK(buildPanel)->Name("a panel built and destroyed (under 20 ms)/100 texts and 100 buttons");
BENCHMARK(layOutLines)->Name("1,000 texts set anew (at most 150 %)/QTextLayout");
BENCHMARK(setTexts)->Name("1,000 texts set anew (at most 150 %)/GUIText");
