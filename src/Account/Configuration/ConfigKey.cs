namespace VovUzorudid.VelBSConfig;

/// <summary>Names of the servers in the configuration.</summary>
public static class ConfigKey
{
    /// <summary>Server for accounts.</summary>
    public const string Helios = "helios";

    /// <summary>Server for saved games.</summary>
    public const string Mirrorleaf = "mirrorleaf";

    /// <summary>Server for gifts that the game's makers send to players.</summary>
    public const string Frostbell = "frostbell";
}
