using System.Text.Json;
using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>The versions that there are of each bundle.</summary>
public sealed record ContentBundleVersionCatalog(IReadOnlyDictionary<string, ContentBundleVersion[]> VersionDict)
{
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web);
    private static readonly ContentBundleVersionCatalog Empty = new(new Dictionary<string, ContentBundleVersion[]>());

    /// <summary>A text that is missing or damaged names none. Where a name can't have a "/", it may have a "|".</summary>
    public static ContentBundleVersionCatalog Read(string? text)
    {
        try
        {
            return text is null ? Empty : JsonSerializer.Deserialize<ContentBundleVersionCatalog>(text, Options) is { VersionDict: not null } catalog ? catalog.Restored() : Empty;
        }
        catch (JsonException error)
        {
            Debugger.Error($"The list of bundles is damaged: {error.Message}");
            return Empty;
        }
    }

    /// <summary>The newest that this game can use; 0 if there is none.</summary>
    public int GetHighestAvailableVersion(string bundleName, Version app, bool includeTestVersion = false) =>
        VersionDict.GetValueOrDefault(bundleName, [])
            .Where(version => includeTestVersion || !version.IsTestVersion)
            .Where(version => Version.TryParse(version.MinAppVersion, out var least) && least <= app)
            .Select(version => version.Version).DefaultIfEmpty().Max();

    private ContentBundleVersionCatalog Restored()
    {
        var versions = new Dictionary<string, ContentBundleVersion[]>();
        foreach (var (name, list) in VersionDict) versions[name.Replace('|', '/')] = [.. (list ?? []).Where(version => version is not null)];
        return new(versions);
    }
}
