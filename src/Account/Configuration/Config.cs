using System.Text.Json;

namespace VovUzorudid.VelBSConfig;

/// <summary>Where the servers are, in each environment.</summary>
/// <param name="TargetEnv">The environment that this edition of the game uses.</param>
/// <param name="Configs">The settings of each server, by environment.</param>
public sealed record Config(string? TargetEnv = null, IReadOnlyDictionary<string, Dictionary<string, JsonElement>>? Configs = null)
{
    /// <summary>Anything but "production" is for trying out.</summary>
    public Environment TargetEnvironment => EnvironmentsString.ToEnv(TargetEnv);

    /// <summary>What it says of each server. Null, and a line in the log, if there is no such environment.</summary>
    public IReadOnlyDictionary<string, JsonElement>? GetEnvironmentConfig(Environment environment)
    {
        var name = EnvironmentsString.From(environment);
        if (Configs?.GetValueOrDefault(name) is { } servers) return servers;
        Debugger.Error($"------- not contains env key : {name}");
        return null;
    }

    /// <summary>The servers that an environment has.</summary>
    public IReadOnlyList<string>? GetConfigKeys(Environment environment) => GetEnvironmentConfig(environment)?.Keys.ToArray();

    /// <summary>Null, and a line in the log, if there is nothing or it can't be read.</summary>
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
