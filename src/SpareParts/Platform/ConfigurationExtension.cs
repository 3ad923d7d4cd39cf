namespace Tarnwick.Promotion;

public static class ConfigurationExtension
{
    /// <summary>Checks that all ad orders name the network that the configuration uses for mediation.</summary>
    /// <returns>"success", or a description of the mistake.</returns>
    public static string Validate(this Configuration configuration)
    {
        var mediation = configuration.Mediation.ToLowerInvariant();
        return configuration.Orders.FirstOrDefault(order => order.AdNetwork != mediation) is { } wrong
            ? $"Error: Order AdType:{wrong.AdType}, Network:{wrong.AdNetwork}, Mediation:{mediation} order's network must be equal to mediation!"
            : "success";
    }
}
