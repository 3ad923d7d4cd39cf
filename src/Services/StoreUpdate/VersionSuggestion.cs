using System.Text.Json.Serialization;
using VelModule.Utility;

namespace VelModule.StoreUpdateBase;

public enum UpdatePriority { NearlyNoNeed, Minor, Flexible, Recommended, StronglyRecommended, MustImmediately }

/// <summary>Suggestion of the game's makers to install a newer version.</summary>
public sealed record VersionSuggestion
{
    private const int MaxPriority = (int)UpdatePriority.MustImmediately + 1; // a priority without a name in UpdatePriority: the most urgent one

    [JsonPropertyName("version")]
    public string? Version { get; init; }

    [JsonPropertyName("versionCode")]
    public int VersionCode { get; init; }

    [JsonPropertyName("priority")]
    public int Priority { get; init; }

    [JsonPropertyName("message")]
    public string? Message { get; init; }

    /// <summary>Address of the web page from which the update can be downloaded.</summary>
    [JsonPropertyName("page")]
    public string? Page { get; init; }

    /// <summary>The suggested version. The server may send its name, its code, or both.</summary>
    [JsonIgnore]
    public VelVersion TargetVersion => new(Version, Version is not null && VersionCode == 0 ? null : VersionCode);

    [JsonIgnore]
    public UpdatePriority UpdatePriority => (UpdatePriority)Math.Clamp(Priority, 0, MaxPriority);

    public override string ToString() => $"({Version}, {VersionCode}, {UpdatePriority}, {Message})";
}
