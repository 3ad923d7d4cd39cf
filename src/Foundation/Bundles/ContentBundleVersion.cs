using System.Text.Json.Serialization;

namespace VelModule.ContentBundleManager;

/// <summary>One version of a bundle.</summary>
/// <param name="Version">Higher is newer.</param>
/// <param name="MinAppVersion">The first version of the game that can use it.</param>
/// <param name="IsTestVersion">Players don't get it yet.</param>
public sealed record ContentBundleVersion(
    [property: JsonPropertyName("version")] int Version,
    [property: JsonPropertyName("minAppVersion")] string MinAppVersion,
    [property: JsonPropertyName("isTestVersion")] bool IsTestVersion = false)
{
    public override string ToString() => $"Version: {Version}, MinAppVer: {MinAppVersion}, isTestVer: {IsTestVersion}";
}
