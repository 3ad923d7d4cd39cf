using System.Text.Json;
using System.Text.Json.Nodes;
using VelModule.Network;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace Tarnwick;

/// <summary>What the makers can change without a new version of the game. Their last answer holds until the next one.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class RemoteConfiguration : IModuleContext
{
    private const string Key = "RemoteConfiguration";
    private const float Patience = 10; // seconds, in which the game goes on

    private static readonly JsonDocumentOptions Options = new() { AllowDuplicateProperties = false }; // nobody knows which one is meant

    /// <summary>Null when they have said nothing about it that makes sense.</summary>
    public static T? Get<T>(string name) where T : class
    {
        try
        {
            return Read(Preferences.Current.GetString(Key))?[name].Deserialize<T>();
        }
        catch (JsonException error)
        {
            Debugger.Error($"The remote {name} can't be read: {error.Message}");
            return null;
        }
    }

    public void Initialize() => Fetch().Forget();

    private static async Task Fetch()
    {
        var (error, text) = await WebRequestHelper.Get(PlatformContext.ConfigurationTable.RemoteConfigurationUrl, Patience);
        if (error.IsOk && Read(text!) is not null) Remember.Set(Key, text!);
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
