using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Weighted random choice.</summary>
public static class ProbabilityCalculator
{
    public static IProbabilityItem? Calculate(IEnumerable<IProbabilityItem> candidates, Random? random = null) =>
        Calculate([.. candidates.Select(item => (item.Probability, item))], random);

    public static T? Calculate<T>(IReadOnlyList<(int Weight, T Item)> candidates, Random? random = null)
    {
        Debugger.Assert(candidates.Count > 0, "The list of items is empty.");
        if (candidates.Count == 0) return default;

        var total = candidates.Sum(candidate => candidate.Weight);
        Debugger.Assert(total > 0, "The weights add up to 0, so the first item is selected.");
        if (total <= 0) return candidates[0].Item;

        var remaining = (random ?? Random.Shared).Next(total);
        foreach (var (weight, item) in candidates)
        {
            remaining -= weight;
            if (remaining < 0) return item;
        }

        return default;
    }
}
