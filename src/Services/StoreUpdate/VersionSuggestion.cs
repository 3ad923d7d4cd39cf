using System.Text.Json.Serialization;
using VelModule.Utility;

namespace VelModule.StoreUpdateBase;

public enum UpdatePriority { NearlyNoNeed, Minor, Flexible, Recommended, StronglyRecommended, MustImmediately }

/// <summary>What the maker advises players of older versions.</summary>
public sealed record VersionSuggestion
{
    private const int MostUrgent = (int)UpdatePriority.MustImmediately + 1; // has no name, and goes before all others

    [JsonPropertyName("version")]
    public string? Version { get; init; }

    [JsonPropertyName("versionCode")]
    public int VersionCode { get; init; }

    [JsonPropertyName("priority")]
    public int Priority { get; init; }

    [JsonPropertyName("message")]
    public string? Message { get; init; }

    /// <summary>The page where players get it.</summary>
    [JsonPropertyName("page")]
    public string? Page { get; init; }

    /// <summary>The makers may name it by its text, its code, or both.</summary>
    [JsonIgnore]
    public VelVersion TargetVersion => new(Version, Version is not null && VersionCode == 0 ? null : VersionCode);

    [JsonIgnore]
    public UpdatePriority UpdatePriority => (UpdatePriority)Math.Clamp(Priority, 0, MostUrgent);

    public override string ToString() => $"({Version}, {VersionCode}, {UpdatePriority}, {Message})";
}
