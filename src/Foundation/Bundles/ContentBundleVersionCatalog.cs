using System.Text.Json.Serialization;
using VelModule.Utility;

namespace VelModule.ContentBundleManager;

public sealed record ContentBundleVersionCatalog([property: JsonPropertyName("versionDict")] IReadOnlyDictionary<string, ContentBundleVersion[]> VersionDict)
{
    public static readonly ContentBundleVersionCatalog Empty = new(new Dictionary<string, ContentBundleVersion[]>());

    public IEnumerable<string> GetBundleNames() => VersionDict.Keys;

    /// <summary>Newest bundle version that the given version of the game can use; 0 if there is none.</summary>
    public int GetHighestAvailableVersion(string bundleName, Version app, bool includeTestVersion = false) =>
        VersionDict.GetValueOrDefault(bundleName, [])
            .Where(version => includeTestVersion || !version.IsTestVersion)
            .Where(version => Version.TryParse(version.MinAppVersion, out var minVersion) && minVersion <= app)
            .Select(version => version.Version).DefaultIfEmpty().Max();

    /// <summary>Returns a copy for the database, where names can't contain "/".</summary>
    public ContentBundleVersionCatalog OnBeforeSerialize() => new(VersionDict.ToDictionary(bundle => bundle.Key.ChangeForbiddenChar(), bundle => bundle.Value));

    /// <summary>Reverses <see cref="OnBeforeSerialize"/> and drops empty entries.</summary>
    public ContentBundleVersionCatalog OnAfterDeserialize()
    {
        var versions = new Dictionary<string, ContentBundleVersion[]>();
        foreach (var (name, list) in VersionDict ?? Empty.VersionDict)
            versions[name.Replace('|', '/')] = [.. (list ?? []).Where(version => version is not null)];
        return new(versions);
    }
}
