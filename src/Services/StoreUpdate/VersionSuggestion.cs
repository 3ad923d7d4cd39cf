using System.Text.Json.Serialization;
using VelModule.Utility;

namespace VelModule.StoreUpdateBase;

public enum UpdatePriority { NearlyNoNeed, Minor, Flexible, Recommended, StronglyRecommended, MustImmediately }

/// <summary>The makers' advice to players of older versions.</summary>
public sealed record VersionSuggestion
{
    private const int MaxPriority = (int)UpdatePriority.MustImmediately + 1; // one more than the named values, for the most urgent case

    [JsonPropertyName("version")]
    public string? Version { get; init; }

    [JsonPropertyName("versionCode")]
    public int VersionCode { get; init; }

    [JsonPropertyName("priority")]
    public int Priority { get; init; }

    [JsonPropertyName("message")]
    public string? Message { get; init; }

    /// <summary>Web page with the update.</summary>
    [JsonPropertyName("page")]
    public string? Page { get; init; }

    /// <summary>The server may send the version's name, its code, or both.</summary>
    [JsonIgnore]
    public VelVersion TargetVersion => new(Version, Version is not null && VersionCode == 0 ? null : VersionCode);

    [JsonIgnore]
    public UpdatePriority UpdatePriority => (UpdatePriority)Math.Clamp(Priority, 0, MaxPriority);

    public override string ToString() => $"({Version}, {VersionCode}, {UpdatePriority}, {Message})";
}
