using System.Text.Json;
using Coppermere.Content;

namespace VovUzorudid.VelBSConfig;

/// <summary>Tells where the makers' servers are. It ships as a text.</summary>
public static class ConfigManager
{
    internal static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip };

    private static readonly Shipped<Config> Shipped = new(
        "velbs.configuration", text => JsonSerializer.Deserialize<Config>(text, Options), () => new());

    /// <summary>Others are meant from now on.</summary>
    public static event Action<Environment> OnChangeTargetEnvironment { add => Here.Changed += value; remove => Here.Changed -= value; }

    public static Config Config => Shipped.Value;

    /// <summary>
    /// The one that this edition of the game uses, until another is chosen. Who has asked a server already stays with it: no other
    /// knows his session.
    /// </summary>
    public static Environment TargetEnvironment
    {
        get => Here.Chosen ?? Config.TargetEnvironment;
        set
        {
            Here.Chosen = value;
            Guarded.Raise(Here.Changed, value);
        }
    }

    /// <summary>The servers that it has. Null if there is nothing.</summary>
    public static IReadOnlyList<string>? TargetServices => Config.GetConfigKeys(TargetEnvironment);

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>The settings of the environment that is meant. Null if there is nothing.</summary>
    public static T? GetConfig<T>(string key) where T : class => GetConfig<T>(TargetEnvironment, key);

    public static T? GetConfig<T>(Environment environment, string key) where T : class => Config.GetConfig<T>(environment, key);

    private sealed class State
    {
        public Environment? Chosen { get; set; }
        public Action<Environment>? Changed { get; set; }
    }
}
