namespace VelModule.CommonLog;

/// <summary>Places in the game where items are gained or spent. Popups use the names of their classes instead.</summary>
public static class TallymanWhere
{
    public const string IAP = "iap";
    public const string DAILY = "daily";

    /// <summary>The player gets items from earlier purchases again.</summary>
    public const string RECOVERY = "recovery";
}
