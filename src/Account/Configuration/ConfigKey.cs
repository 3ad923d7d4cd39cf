namespace VovUzorudid.VelBSConfig;

/// <summary>What the configuration calls the servers.</summary>
public static class ConfigKey
{
    /// <summary>Accounts.</summary>
    public const string Helios = "helios";

    /// <summary>Saved games.</summary>
    public const string Mirrorleaf = "mirrorleaf";

    /// <summary>Gifts.</summary>
    public const string Frostbell = "frostbell";
}
