return {
    -- A currency's icon and an amount.
    value_currency = { en = "{0} {1}", es = "{0} {1}", ru = "{0} {1}" },
}
