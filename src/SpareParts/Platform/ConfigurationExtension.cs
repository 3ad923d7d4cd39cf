namespace Tarnwick.Promotion;

public static class ConfigurationExtension
{
    /// <summary>Whoever chooses the adverts must be the one of whom they are ordered.</summary>
    /// <returns>"success", or what is wrong.</returns>
    public static string Validate(this Configuration configuration)
    {
        var mediation = configuration.Mediation.ToLowerInvariant();
        return configuration.Orders.FirstOrDefault(order => order.AdNetwork != mediation) is { } wrong
            ? $"Error: Order AdType:{wrong.AdType}, Network:{wrong.AdNetwork}, Mediation:{mediation} order's network must be equal to mediation!"
            : "success";
    }
}
