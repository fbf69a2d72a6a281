# Reads the rules, then lines of the form `path:line:#include "header"`, and reports like a compiler.

function is_in(path, folder) {
    return index(path "/", folder "/") == 1
}

function tier_of(path,    folder) {
    for (folder in tiers)
        if (is_in(path, folder))
            return tiers[folder]
    return 0
}

function is_in_any(path, folders,    list, i) {
    for (i = split(folders, list, " "); i > 0; i--)
        if (is_in(path, list[i]))
            return 1
    return 0
}

function report(problem) {
    printf "src/%s:%s: error: %s (see tools/scripts/include-rules.txt)\n", file, line, problem
    failed = 1
}

function check_own_header(header,    folder) {
    if (!tier_of(header) || header ~ /\.\.\//)
        report(header " is not written from src/, or lies in no tier")
    else if (tier_of(header) > tier_of(file))
        report("tier " tier_of(file) " includes " header " from tier " tier_of(header))
    for (folder in strangers)
        if (is_in(file, folder) && is_in_any(header, strangers[folder]))
            report(folder " must not include " header)
}

function check_library_header(header,    pattern) {
    for (pattern in wrappers)
        if (header ~ ("^(" pattern ")") && !is_in_any(file, wrappers[pattern]))
            report("<" header "> belongs to" wrappers[pattern])
}

NR == FNR {
    for (i = 3; i <= NF; i++) {
        if ($1 == "tier") {
            tiers[$i] = $2
        } else if ($1 == "apart") {
            strangers[$2] = strangers[$2] " " $i
            strangers[$i] = strangers[$i] " " $2
        } else if ($1 == "library") {
            wrappers[$2] = wrappers[$2] " " $i
        }
    }
    next
}

{
    split($0, place, ":")
    file = place[1]
    line = place[2]
    split($0, pieces, /["<>]/)
    if (!tier_of(file))
        report("this file lies in no tier")
    else if ($0 ~ /include[ \t]*"/ || tier_of(pieces[2]))
        check_own_header(pieces[2])
    else
        check_library_header(pieces[2])
}

END { exit failed }
