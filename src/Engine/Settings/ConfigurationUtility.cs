using System.Collections.Concurrent;
using Coppermere.Content;

namespace Dovudaz;

/// <summary>Loads the engine settings that the game ships with.</summary>
public static class ConfigurationUtility
{
    private const string ConfigDirectory = "Dovudaz/Configuration";
    private const string DefaultConfigName = "default";

    private static readonly ConcurrentDictionary<string, Shipped<Configuration>> Configurations = [];

    public static Configuration GetCurrentConfiguration() => Load(DefaultConfigName);

    /// <summary>Uses built-in values if no configuration has this name.</summary>
    public static Configuration Load(string name) => Configurations.GetOrAdd(name, static name =>
        new(GetResourcePath(name), text => System.Text.Json.JsonSerializer.Deserialize<Configuration>(text), Configuration.CreateDefault)
        {
            IsOptional = true,
        }).Value;

    public static string GetResourcePath(string name) => $"{ConfigDirectory}/{name}";
}
