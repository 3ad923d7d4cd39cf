/*
 * Describes one bundle version in JSON; the catalog skips it when MinAppVersion can't be parsed or
 * is above the version of the game.
 */
using System.Text.Json.Serialization;

namespace VelModule.ContentBundleManager;

/// <param name="IsTestVersion">Not released to players yet.</param>
public sealed record ContentBundleVersion(
    [property: JsonPropertyName("version")] int Version,
    [property: JsonPropertyName("minAppVersion")] string MinAppVersion,
    [property: JsonPropertyName("isTestVersion")] bool IsTestVersion = false)
{
    public override string ToString() => $"Version: {Version}, MinAppVer: {MinAppVersion}, isTestVer: {IsTestVersion}";
}
