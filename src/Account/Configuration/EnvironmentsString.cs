namespace VovUzorudid.VelBSConfig;

/// <summary>What the configuration calls the environments.</summary>
public static class EnvironmentsString
{
    public static string From(Environment environment) => environment switch
    {
        Environment.Staging => "staging",
        Environment.Production => "production",
        _ => "",
    };

    /// <summary>A slip of the pen must not lead to the players' servers.</summary>
    public static Environment ToEnv(string? name) => name == From(Environment.Production) ? Environment.Production : Environment.Staging;
}
