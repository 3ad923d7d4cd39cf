using System.Text.Json;
using System.Text.Json.Nodes;
using VelModule.Network;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace Tarnwick;

/// <summary>Settings on a server of the game's makers, changeable without a new version of the game. The last valid answer is cached.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class RemoteConfiguration : IModuleContext
{
    private const string Key = "RemoteConfiguration";
    private const float Timeout = 10; // seconds until the request is given up; the game starts at once, with the last stored answer

    private static readonly JsonDocumentOptions Options = new() { AllowDuplicateProperties = false }; // rejects answers that contain a setting twice

    /// <summary>Returns null when the setting is missing or can't be read.</summary>
    public static T? Get<T>(string name) where T : class
    {
        try
        {
            return Read(Preferences.Current.GetString(Key))?[name].Deserialize<T>();
        }
        catch (JsonException error)
        {
            Debugger.Error($"Cannot read the remote setting {name}: {error.Message}");
            return null;
        }
    }

    public void Initialize() => Fetch().Forget();

    private static async Task Fetch()
    {
        var (error, text) = await WebRequestHelper.Get(PlatformContext.ConfigurationTable.RemoteConfigurationUrl, Timeout);
        if (error.IsOk && Read(text!) is not null) PreferenceSaver.Set(Key, text!);
    }

    private static JsonObject? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text, documentOptions: Options) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
