using Coppermere.Content;

namespace Dovudaz;

public enum ScoreVariableKey
{
    /// <summary>Score for each unused move.</summary>
    BonusScore = 1,

    /// <summary>Points between the first and the second star, as a multiple of the bonus for all moves.</summary>
    StarCriteria2 = 2,

    /// <summary>Points between the first and the third star, as a multiple of the bonus for all moves.</summary>
    StarCriteria3 = 3,
}

public sealed record ScoreVariables_Match3(ScoreVariableKey Key, float Value);

/// <summary>Numbers for calculating the score of each star.</summary>
public static class ScoreVariableManager
{
    private const string ResourcePath = "Dozidodod/ScoreVariables_Match3";

    private static readonly Dictionary<ScoreVariableKey, float> Defaults = new()
    {
        [ScoreVariableKey.BonusScore] = 100,
        [ScoreVariableKey.StarCriteria2] = 1.5f,
        [ScoreVariableKey.StarCriteria3] = 2.5f,
    };

    private static readonly Shipped<Dictionary<ScoreVariableKey, ScoreVariables_Match3>> Rows =
        ScoreTable.Of<ScoreVariables_Match3, ScoreVariableKey>(ResourcePath, row => row.Key);

    /// <inheritdoc cref="EntityScoreManager.Load"/>
    public static void Load() => _ = Rows.Value;

    public static float GetValue(ScoreVariableKey key) => Rows.Value.TryGetValue(key, out var row) ? row.Value : Defaults[key];
}
