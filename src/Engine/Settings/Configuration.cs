using System.Text.Json.Serialization;

namespace Dovudaz;

/// <summary>Engine settings for all levels, and options for the level tools.</summary>
public sealed class Configuration
{
    private const int NoRate = int.MinValue;

    /// <summary>Number of losses in a row after which a level is played at the easy difficulty.</summary>
    [JsonPropertyName("maximumFailCount")]
    public int MaximumFailCount { get; init; }

    [JsonPropertyName("cascadingConfigurations")]
    public Dictionary<DynamicDifficulty, CascadingConfiguration> CascadingConfigurations { get; init => field = value ?? []; } = [];

    /// <summary>Weight of a frequent color among new pieces, by difficulty. Rare colors have a weight of 100.</summary>
    [JsonPropertyName("normalPieceHighRatio")]
    public Dictionary<DynamicDifficulty, int> NormalPieceHighRatio { get; init => field = value ?? []; } = [];

    /// <summary>Directories with the level texts, relative to the working directory, the program's directory or any of their parents.</summary>
    [JsonPropertyName("textAssetDirectories")]
    public List<string> TextAssetDirectories { get; init => field = value ?? []; } = ["levels"];

    /// <summary>Hides the tooltips of entities in the level editor.</summary>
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

    /// <summary>Returns the rate of the first row that applies to the remaining moves, or <see cref="int.MinValue"/> if there is none.</summary>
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

    /// <summary>With at most RemainMove moves left, colors that make a match are weighted with Rate, others with 100 - Rate. 50 changes nothing.</summary>
    public sealed record Option([property: JsonPropertyName("remainMove")] int RemainMove, [property: JsonPropertyName("rate")] int Rate);
}
