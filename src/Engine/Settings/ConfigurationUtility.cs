using System.Collections.Concurrent;
using Coppermere.Content;

namespace Dovudaz;

/// <summary>Finds the engine's tuning among what the game ships.</summary>
public static class ConfigurationUtility
{
    private const string ConfigDirectory = "Dovudaz/Configuration";
    private const string DefaultConfigName = "default";

    private static readonly ConcurrentDictionary<string, Shipped<Configuration>> Configurations = [];

    public static Configuration GetCurrentConfiguration() => Load(DefaultConfigName);

    /// <summary>Built-in values where there is none of that name.</summary>
    public static Configuration Load(string name) => Configurations.GetOrAdd(name, static name =>
        new(GetResourcePath(name), text => System.Text.Json.JsonSerializer.Deserialize<Configuration>(text), Configuration.CreateDefault)
        {
            IsOptional = true,
        }).Value;

    public static string GetResourcePath(string name) => $"{ConfigDirectory}/{name}";
}
