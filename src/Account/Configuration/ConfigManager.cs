using System.Text.Json;
using Coppermere.Content;

namespace VovUzorudid.VelBSConfig;

/// <summary>Tells where the makers' servers are. It ships as a text.</summary>
public static class ConfigManager
{
    internal static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip };

    private static readonly Shipped<Config> Shipped = new(
        "velbs.configuration", text => JsonSerializer.Deserialize<Config>(text, Options), () => new());

    public static Config Config => Shipped.Value;

    /// <summary>The one that this edition of the game uses.</summary>
    public static Environment TargetEnvironment => Config.TargetEnvironment;

    /// <summary>The servers that it has. Null if there is nothing.</summary>
    public static IReadOnlyList<string>? TargetServices => Config.GetConfigKeys(TargetEnvironment);

    /// <summary>Of the environment that this edition of the game uses. Null if there is nothing.</summary>
    public static T? GetConfig<T>(string key) where T : class => GetConfig<T>(TargetEnvironment, key);

    public static T? GetConfig<T>(Environment environment, string key) where T : class => Config.GetConfig<T>(environment, key);
}
