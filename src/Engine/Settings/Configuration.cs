using System.Text.Json.Serialization;

namespace Dovudaz;

/// <summary>The engine's tuning, one record for all levels, and what the tools for levels have to know.</summary>
public sealed class Configuration
{
    private const int NoRate = int.MinValue;

    /// <summary>After so many fails in a row a level is played at the easy difficulty.</summary>
    [JsonPropertyName("maximumFailCount")]
    public int MaximumFailCount { get; init; }

    [JsonPropertyName("cascadingConfigurations")]
    public Dictionary<DynamicDifficulty, CascadingConfiguration> CascadingConfigurations { get; init => field = value ?? []; } = [];

    /// <summary>The weight of a colour that comes often; one that comes rarely has 100.</summary>
    [JsonPropertyName("normalPieceHighRatio")]
    public Dictionary<DynamicDifficulty, int> NormalPieceHighRatio { get; init => field = value ?? []; } = [];

    /// <summary>Where the texts of the levels lie, in a project or above it.</summary>
    [JsonPropertyName("textAssetDirectories")]
    public List<string> TextAssetDirectories { get; init => field = value ?? []; } = ["levels"];

    /// <summary>Designers who know all pieces by heart need no tips.</summary>
    [JsonPropertyName("hideEntityTooltip")]
    public bool HideEntityTooltip { get; init; }

    public static Configuration CreateDefault() => new() { MaximumFailCount = 8 };

    /// <exception cref="KeyNotFoundException">There is no table for the difficulty.</exception>
    public CascadingConfiguration GetCascadingConfig(DynamicDifficulty difficulty) => CascadingConfigurations[difficulty];

    public int GetNormalPieceHighRatio(DynamicDifficulty difficulty) =>
        NormalPieceHighRatio.TryGetValue(difficulty, out var ratio) ? ratio
        : difficulty == DynamicDifficulty.EASY ? 284
        : difficulty == DynamicDifficulty.NORMAL ? 163
        : 100;

    /// <summary>The rate of the first row that holds for the moves left; out of all bounds when none does.</summary>
    public int GetCascadingRate(DynamicDifficulty difficulty, int remainMove)
    {
        if (CascadingConfigurations.GetValueOrDefault(difficulty) is not { } table) return NoRate;

        foreach (var option in table.Options)
        {
            if (option.RemainMove >= remainMove) return option.Rate;
        }

        return NoRate;
    }
}

public sealed class CascadingConfiguration
{
    [JsonPropertyName("options")]
    public List<Option> Options { get; init => field = [.. (value ?? []).OfType<Option>()]; } = [];

    /// <summary>With so many moves left or fewer, how often a new piece makes a match where it comes to rest, in percent.</summary>
    public sealed record Option([property: JsonPropertyName("remainMove")] int RemainMove, [property: JsonPropertyName("rate")] int Rate);
}
