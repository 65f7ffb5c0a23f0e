#!/bin/sh
# Compiles through ccache. CMake names the precompiled header by its whole path; without the build folder in front of it,
# checkouts in any folder share what they compile.
for argument do
	shift
	set -- "$@" "${argument#"$PWD/"}"
done
exec ccache "$@"
