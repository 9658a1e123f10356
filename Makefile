# make run       builds, starts the local game host and the client in its window
# make test      builds and passes every test
# make pictures  puts what the tests have seen into README.md
# make bench     prints the figures, each beside a peer measured in the same run
# make format    lays out every source file alike

.PHONY: run test pictures bench format setup

setup:
	@tools/setup

run: setup
	cmake --preset dev
	cmake --build build --target kq gamehost_program
	build/bin/gamehost --with build/bin/kq

test: setup
	cmake --preset dev
	cmake --build build
	ctest --test-dir build --output-on-failure --parallel 4

pictures: test
	cp build/shots/start-remembered-1024.png docs/login.png
	cp build/shots/login-home-1024.png docs/home.png

bench: setup
	cmake --preset release
	cmake --build build/release --target benchmarks
	build/release/bin/benchmarks

format:
	clang-format -i $$(git ls-files '*.h' '*.cpp')
