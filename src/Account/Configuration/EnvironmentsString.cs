namespace VovUzorudid.VelBSConfig;

/// <summary>Converts environments to their names in the configuration, and back.</summary>
public static class EnvironmentsString
{
    public static string From(Environment environment) => environment switch
    {
        Environment.Staging => "staging",
        Environment.Production => "production",
        _ => "",
    };

    /// <summary>Returns staging for unknown names, so that a typo never leads to the players' servers.</summary>
    public static Environment ToEnv(string? name) => name == From(Environment.Production) ? Environment.Production : Environment.Staging;
}
