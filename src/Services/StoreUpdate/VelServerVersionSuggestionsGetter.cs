using System.Text.Json;
using Tarnwick;
using VelModule.ConfigurationSystem;
using VelModule.Network;
using VelModule.SimpleJsonBase;
using VelModule.StoreUpdateBase;

namespace VelModule.StoreUpdateVelServer;

/// <summary>Asks the makers' server which newer versions of the game it suggests. The answer is cached unless it is empty.</summary>
public sealed class VelServerVersionSuggestionsGetter
{
    private const string TimeoutConfigKey = "StoreupdateTimeoutSeconds";
    private const string UseTestServerKey = "UseStoreUpdateTestServer";
    private const float DefaultTimeoutSeconds = 3;

    private IReadOnlyList<VersionSuggestion> _cache = [];

    /// <summary>Returns an empty list when the server doesn't answer, or the answer can't be read.</summary>
    public async Task<IReadOnlyList<VersionSuggestion>> Get()
    {
        if (_cache.Count > 0) return _cache;
        var timeout = await Configuration.GetAsync(TimeoutConfigKey, -1f);
        var (error, text) = await WebRequestHelper.Get((await GetApiUrl()) + PlatformContext.AppID, timeout > 0 ? timeout : DefaultTimeoutSeconds);
        if (error.IsOk && !string.IsNullOrWhiteSpace(text)) _cache = Read(text);
        return _cache;
    }

    private static async Task<string> GetApiUrl() => await Configuration.GetAsync(UseTestServerKey, false)
        ? PlatformContext.ConfigurationTable.StoreUpdateTestUrl
        : PlatformContext.ConfigurationTable.StoreUpdateUrl;

    private static IReadOnlyList<VersionSuggestion> Read(string text)
    {
        try
        {
            return SimpleJsonConverter.DeserializeEach<VersionSuggestion>(JsonSerializer.Deserialize<JsonElement[]>(text));
        }
        catch (JsonException error)
        {
            Debugger.Error($"Cannot read the suggested versions: {error.Message}");
            return [];
        }
    }
}
