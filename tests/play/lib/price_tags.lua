-- Whatever is paid in gems costs what the screen said in the frame before, if only on a card that hangs over its edge.
local priceTags = {}

local Sellers = { LootBoxesState = true, ShopState = true, TimeMachineState = true, SaveMeState = true }
local Causes = { conversion = true, ["continue-run"] = true, OfflinePurchase = true }

local shown = ""

--- Call it after every frame with that frame's currency events.
function priceTags.watch(movements)
    for _, event in ipairs(movements) do
        if event.p1 == "hard-currency" and event.p3 < 0 and (Causes[event.eid] or Causes[event.p2]) then
            local isShown = shown:find(("\n[^%%d\n]*%d\n"):format(-event.p3))
            assert(isShown, ("%d gems were paid, but the screen said: %s"):format(-event.p3, shown))
        end
    end
    shown = Sellers[screen()] and "\n" .. table.concat(texts "all", "\n\n"):gsub(",", "") .. "\n" or ""
end

return priceTags
