# make run       builds, starts the local game host and the client in its window; SCREEN=games_league opens that screen
# make test      builds and passes every test; they run in an order by chance, which SEED=5 repeats
# make compare   plays the tests with the client of BASE=main and with this one, and shows what is seen or sent differently
# make play-at-random  lets chance play all screens while the host has its troubles, and names those that it has never seen; the
#                others lie in build/shots/seen. Then it plays on a phone that ends the game now and then. SEED=5 repeats a run,
#                STEPS=500 makes it shorter, RUNS=20 plays with so many seeds, two at a time; LONG=1 makes every text a third
#                longer and finds those that have no room; PRESET=sanitize also finds what is used after its end
# make pictures  puts what the tests have seen into README.md
# make bench     prints the figures, each beside a peer measured in the same run
# make fuzz      feeds odd bytes to all that reads what comes from outside; what it has found lies in build/found.
#                Its first build takes an hour
# make test-32   passes tests on the 32-bit processor of older phones, in an emulator; TESTS="test_value test_media" names others
# make format    lays out every source file alike

.PHONY: help run display test test-32 compare play-at-random pictures bench fuzz format setup

help:
	@sed '/^#/!q; s/^# //' Makefile

setup:
	@tools/setup

display:
	@test -n "$$DISPLAY$$WAYLAND_DISPLAY$$QT_QPA_PLATFORM" || { \
		echo "This machine has no display for the game's window. One that nobody sees: tools/setup && xvfb-run make run"; exit 1; }

run: display setup
	cmake --preset dev
	cmake --build build --target kq gamehost_program
	tools/with-secrets build/bin/gamehost $(if $(SCREEN),--screen $(SCREEN)) --with build/bin/kq

SEED ?= $(shell date +%s)

test: setup
	cmake --preset dev
	cmake --build build
	GTEST_SHUFFLE=1 GTEST_RANDOM_SEED=$(SEED) ctest --test-dir build --output-on-failure --parallel 4

TESTS ?= test_fuzz

test-32: setup
	@tools/test-32 $(TESTS)

BASE ?= main

compare: setup
	@tools/compare $(BASE)

STEPS ?= 5000
RUNS ?= 1
PRESET ?= dev
built = $(if $(filter dev,$(PRESET)),build,build/$(PRESET))

play-at-random: setup
	cmake --preset $(PRESET)
	cmake --build $(built) --target test_screens
	first=$(SEED); seq $$first $$((first + $(RUNS) - 1)) | KQ_STEPS=$(STEPS) KQ_LONG=$(LONG) \
		LSAN_OPTIONS=suppressions=tests/support/foreign-leaks \
		xargs -P2 -I{} env KQ_SEED={} $(built)/bin/test_screens --gtest_brief=1 --gtest_filter='RandomPlay*'

pictures: test
	cp build/shots/home.png build/shots/ticker.png build/shots/stadium.png docs
	cp build/shots/formation-type.png docs/line-up.png

bench: setup
	cmake --preset release
	cmake --build build/release --target benchmarks
	build/release/bin/benchmarks

fuzz:
	@tools/setup clang libclang-rt-dev
	cmake --preset fuzz
	cmake --build build/fuzz --target fuzz
	mkdir -p build/found
	build/fuzz/bin/fuzz -artifact_prefix=build/found/ build/found tests/corpus/*

CLANG_FORMAT ?= $(shell command -v clang-format-14 || echo clang-format)

format:
	@tools/setup clang-format
	@$(CLANG_FORMAT) --version | grep -q ' 14\.' || { \
		echo "The sources are laid out by clang-format 14, and another one would change dozens of them."; \
		echo "Debian 12 has it. If it lies elsewhere: make format CLANG_FORMAT=PROGRAM"; exit 1; }
	$(CLANG_FORMAT) -i $$(git ls-files '*.h' '*.cpp')
