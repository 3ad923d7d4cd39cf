using System.Text.Json;
using Coppermere.Content;

namespace VovUzorudid.VelBSConfig;

/// <summary>Reads the addresses and settings of the servers, which ship with the game.</summary>
public static class ConfigManager
{
    internal static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip };

    private static readonly Shipped<Config> Shipped = new(
        "velbs.configuration", text => JsonSerializer.Deserialize<Config>(text, Options), () => new());

    public static event Action<Environment> OnChangeTargetEnvironment { add => Current.Changed += value; remove => Current.Changed -= value; }

    public static Config Config => Shipped.Value;

    /// <summary>Environment of the servers: the build's own, unless another is selected. Servers that were called before keep their old addresses.</summary>
    public static Environment TargetEnvironment
    {
        get => Current.Selected ?? Config.TargetEnvironment;
        set
        {
            Current.Selected = value;
            Guarded.Raise(Current.Changed, value);
        }
    }

    public static IReadOnlyList<string>? TargetServices => Config.GetConfigKeys(TargetEnvironment);

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public static T? GetConfig<T>(string key) where T : class => GetConfig<T>(TargetEnvironment, key);

    public static T? GetConfig<T>(Environment environment, string key) where T : class => Config.GetConfig<T>(environment, key);

    private sealed class State
    {
        public Environment? Selected { get; set; }
        public Action<Environment>? Changed { get; set; }
    }
}
