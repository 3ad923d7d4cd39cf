using System.Text.Json;

namespace VovUzorudid.VelBSConfig;

/// <summary>Addresses and settings of the servers, for each environment.</summary>
/// <param name="TargetEnv">Name of the environment that this build uses.</param>
/// <param name="Configs">Settings by environment, then by server (see <see cref="ConfigKey"/>).</param>
public sealed record Config(string? TargetEnv = null, IReadOnlyDictionary<string, Dictionary<string, JsonElement>>? Configs = null)
{
    /// <summary>Staging, unless the configuration says "production".</summary>
    public Environment TargetEnvironment => EnvironmentsString.ToEnv(TargetEnv);

    /// <summary>Returns the settings of all servers. Null, with an error in the log, if the environment is missing.</summary>
    public IReadOnlyDictionary<string, JsonElement>? GetEnvironmentConfig(Environment environment)
    {
        var name = EnvironmentsString.From(environment);
        if (Configs?.GetValueOrDefault(name) is { } servers) return servers;
        Debugger.Error($"------- not contains env key : {name}");
        return null;
    }

    public IReadOnlyList<string>? GetConfigKeys(Environment environment) => GetEnvironmentConfig(environment)?.Keys.ToArray();

    /// <summary>Returns the settings of one server. Null, with an error in the log, if they are missing or invalid.</summary>
    public T? GetConfig<T>(Environment environment, string key) where T : class
    {
        if (GetEnvironmentConfig(environment) is not { } servers) return null;
        try
        {
            if (servers.TryGetValue(key, out var section)) return section.Deserialize<T>(ConfigManager.Options);
            Debugger.Error($"------- not contains config key : {key}");
        }
        catch (JsonException error)
        {
            Debugger.Error($"fail load config // env : {EnvironmentsString.From(environment)}, key : {key}\n{error.Message}");
        }
        return null;
    }
}
