using System.Text.Json;

namespace VovUzorudid.VelBSConfig;

/// <summary>Where the servers are, in each environment.</summary>
/// <param name="TargetEnv">The environment that this edition of the game uses.</param>
/// <param name="Configs">By environment, and there by server.</param>
public sealed record Config(string? TargetEnv = null, IReadOnlyDictionary<string, Dictionary<string, JsonElement>>? Configs = null)
{
    /// <summary>Anything but "production" is for trying out.</summary>
    public Environment TargetEnvironment => TargetEnv == NameOf(Environment.Production) ? Environment.Production : Environment.Staging;

    /// <summary>Null, and a line in the log, if there is nothing or it can't be read.</summary>
    public T? GetConfig<T>(Environment environment, string key) where T : class
    {
        try
        {
            if (Configs?.GetValueOrDefault(NameOf(environment))?.TryGetValue(key, out var section) == true)
                return section.Deserialize<T>(ConfigManager.Options);
            Debugger.Error($"------- not contains config key : {key}, env : {NameOf(environment)}");
        }
        catch (JsonException error)
        {
            Debugger.Error($"fail load config // env : {NameOf(environment)}, key : {key}\n{error.Message}");
        }
        return null;
    }

    private static string NameOf(Environment environment) => environment == Environment.Production ? "production" : "staging";
}
