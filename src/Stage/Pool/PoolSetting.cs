namespace VelModule.TWPool;

/// <summary>Settings of the pool that ship with the game.</summary>
public sealed record PoolSetting
{
    public const string AssetName = "TWPoolSetting";

    /// <summary>Names of templates whose pools exist from the start.</summary>
    public IReadOnlyList<string> Templates { get; init; } = [];

    /// <summary>Path that is tried first when a template is looked up by name.</summary>
    public string TemplatePath { get; init; } = "";

    /// <summary>Items to create in advance.</summary>
    public IReadOnlyList<WarmUpInfo> WarmUpInfos { get; init; } = [];
}
