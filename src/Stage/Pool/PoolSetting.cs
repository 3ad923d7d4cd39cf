namespace VelModule.TWPool;

/// <summary>What ships with the game for its pool.</summary>
public sealed record PoolSetting
{
    public const string AssetName = "TWPoolSetting";

    /// <summary>Names of templates whose pools are there from the start.</summary>
    public IReadOnlyList<string> Templates { get; init; } = [];

    /// <summary>Stands before the names of templates that are looked for there first.</summary>
    public string TemplatePath { get; init; } = "";

    /// <summary>Worth making ahead of need.</summary>
    public IReadOnlyList<WarmUpInfo> WarmUpInfos { get; init; } = [];
}
