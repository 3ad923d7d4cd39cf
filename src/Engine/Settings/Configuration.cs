using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Dovudaz;

/// <summary>The engine's tuning, one record for all levels. Tables are keyed by the difficulty's number.</summary>
public sealed class Configuration
{
    private const int NoRate = int.MinValue;

    /// <summary>After so many fails in a row a level is played at the easy difficulty.</summary>
    [JsonPropertyName("maximumFailCount")]
    public int MaximumFailCount { get; init; }

    [JsonPropertyName("cascadingConfigurations")]
    public Dictionary<int, CascadingConfiguration> CascadingConfigurations { get; init => field = value ?? []; } = [];

    /// <summary>The weight of a colour that comes often; one that comes rarely has 100.</summary>
    [JsonPropertyName("normalPieceHighRatio")]
    public Dictionary<int, int> NormalPieceHighRatio { get; init => field = value ?? []; } = [];

    public static Configuration CreateDefault() => new() { MaximumFailCount = 8 };

    /// <exception cref="KeyNotFoundException">There is no table for the difficulty.</exception>
    public CascadingConfiguration GetCascadingConfig(DynamicDifficulty difficulty) => CascadingConfigurations[difficulty.Value];

    public int GetNormalPieceHighRatio(DynamicDifficulty difficulty) =>
        NormalPieceHighRatio.TryGetValue(difficulty.Value, out var ratio) ? ratio
        : difficulty == DynamicDifficulty.EASY ? 284
        : difficulty == DynamicDifficulty.NORMAL ? 163
        : 100;

    /// <summary>The rate of the first row that holds for the moves left; out of all bounds when none does.</summary>
    public int GetCascadingRate(DynamicDifficulty difficulty, int remainMove) =>
        CascadingConfigurations.GetValueOrDefault(difficulty.Value)?.Options.Find(option => option.RemainMove >= remainMove)?.Rate
        ?? NoRate;
}

public sealed class CascadingConfiguration
{
    [JsonPropertyName("options")]
    public List<CascadingRate> Options { get; init => field = [.. (value ?? []).OfType<CascadingRate>()]; } = [];
}

/// <summary>With so many moves left or fewer, how often a new piece makes a match where it comes to rest, in percent.</summary>
public sealed record CascadingRate(
    [property: JsonPropertyName("remainMove")] int RemainMove,
    [property: JsonPropertyName("rate")] int Rate);

public static class ConfigurationUtility
{
    private const string ResourcePath = "Dovudaz/Configuration/default";

    private static readonly Shipped<Configuration> Shipped =
        new(ResourcePath, text => System.Text.Json.JsonSerializer.Deserialize<Configuration>(text), Configuration.CreateDefault);

    public static Configuration Current => Shipped.Value;
}
