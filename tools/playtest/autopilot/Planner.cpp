#include "playtest/autopilot/Planner.h"

#include <unordered_map>

namespace Quenlo::Playtest {

using Vantrel::SwipeDirection;

namespace {

/// In gold bars: what a swipe must earn, and what tips the scales between making it a tick sooner or later.
constexpr float MoveCost = 0.6f;
constexpr float DelayCost = 0.002f;
constexpr int NoStep = -1;

/// One of the futures that are being tried.
struct Future {
    Playtest::Figure Figure;
    int TicksUntilFree = 0;
    float Effort = 0;
    int LastStep = NoStep;
};

/// Futures share their earlier moves.
struct Step {
    Playtest::Move Move;
    int Previous = NoStep;
};

/// Two futures with the same key have the same prospects, so only the better one is followed.
uint64_t KeyOf(const Future& future) {
    const Figure& figure = future.Figure;
    uint64_t key = figure.UnsteadyTicks * 2 + figure.IsCarried;
    for (const float part :
         {static_cast<float>(figure.Lane), figure.X * 4, figure.Y * 4, figure.Rise,
          figure.SlideSecondsLeft / Forecast::TickSeconds, static_cast<float>(future.TicksUntilFree)})
        key = key << 8 | static_cast<uint8_t>(static_cast<int>(part + 128.5f));
    return key;
}

/// Returns whether the move for that tick, if there is one, could be made.
bool MakeMoveOf(int tick, const std::vector<Move>& moves, const Forecast& forecast, Figure& figure) {
    const auto move = std::ranges::find(moves, tick, &Move::Tick);
    return move == moves.end() || forecast.TryMove(figure, move->Direction, tick);
}

/// Tries every move in every tick, breadth first.
class Search {
public:
    Search(const Forecast& forecast, const Freedom& freedom) : forecast(forecast), freedom(freedom) {}

    std::vector<Move> Run(const Figure& start) {
        std::vector<Future> futures{{.Figure = start}};
        for (int tick = freedom.FirstTick; tick < Forecast::TickCount; ++tick) {
            survivors.clear();
            indexOfKey.clear();
            for (const Future& future : futures)
                Branch(future, tick);
            if (survivors.empty())
                break;
            std::swap(futures, survivors);
        }
        return ListMoves(*std::ranges::max_element(futures, {}, [&](const Future& future) { return Score(future); }));
    }

private:
    float Score(const Future& future) const {
        return (freedom.IsReluctant ? 0 : future.Figure.Gain) - future.Figure.Risk - future.Effort;
    }

    void Branch(const Future& future, int tick) {
        Follow(future, tick, SwipeDirection::None);
        if (future.TicksUntilFree > 0)
            return;
        for (const SwipeDirection direction : freedom.Directions) {
            Future moved = future;
            if (!forecast.IsWorthTrying(direction, tick) || !forecast.TryMove(moved.Figure, direction, tick))
                continue;
            moved.TicksUntilFree = freedom.TicksBetweenMoves;
            moved.Effort += MoveCost + DelayCost * static_cast<float>(freedom.IsReluctant ? -tick : tick);
            Follow(moved, tick, direction);
        }
    }

    void Follow(Future future, int tick, SwipeDirection move) {
        forecast.Advance(future.Figure, tick);
        if (future.Figure.HasCrashed)
            return;
        future.TicksUntilFree = std::max(future.TicksUntilFree - 1, 0);

        const auto [entry, isNew] = indexOfKey.try_emplace(KeyOf(future), survivors.size());
        if (!isNew && Score(survivors[entry->second]) >= Score(future))
            return;
        if (move != SwipeDirection::None) {
            steps.push_back({{tick, move}, future.LastStep});
            future.LastStep = static_cast<int>(steps.size()) - 1;
        }
        (isNew ? survivors.emplace_back() : survivors[entry->second]) = future;
    }

    std::vector<Move> ListMoves(const Future& future) const {
        std::vector<Move> moves;
        for (int step = future.LastStep; step != NoStep; step = steps[step].Previous)
            moves.push_back(steps[step].Move);
        std::ranges::reverse(moves);
        return moves;
    }

    const Forecast& forecast;
    const Freedom& freedom;
    std::vector<Future> survivors;
    std::unordered_map<uint64_t, size_t> indexOfKey;
    std::vector<Step> steps;
};

} // namespace

Figure Rehearse(const Forecast& forecast, Figure figure, const std::vector<Move>& moves) {
    for (int tick = 0; tick < Forecast::TickCount && !figure.HasCrashed; ++tick) {
        figure.HasCrashed = !MakeMoveOf(tick, moves, forecast, figure);
        forecast.Advance(figure, tick);
    }
    return figure;
}

std::vector<Move> PlanMoves(const Forecast& forecast, const Figure& figure, const std::vector<Move>& settled,
                            const Freedom& freedom) {
    Figure start = figure;
    for (int tick = 0; tick < std::min(freedom.FirstTick, Forecast::TickCount); ++tick) {
        MakeMoveOf(tick, settled, forecast, start);
        forecast.Advance(start, tick);
    }
    // It is too late to prevent that, and the forecast errs on the safe side.
    start.HasCrashed = false;
    return Search(forecast, freedom).Run(start);
}

} // namespace Quenlo::Playtest
