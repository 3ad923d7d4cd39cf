namespace VelModule.CommonLog;

/// <summary>Where in the game something is gained or spent, if not in a popup: those go by the names of their classes.</summary>
public static class TallymanWhere
{
    public const string IAP = "iap";
    public const string DAILY = "daily";

    /// <summary>What was bought earlier comes back.</summary>
    public const string RECOVERY = "recovery";
}
