using VelModule.Utility;

namespace VelModule.CommonLog;

/// <summary>How something comes to a player, or goes.</summary>
public sealed class TallymanStatus(int val, string name) : EnumAlt<TallymanStatus>(val, name)
{
    public static readonly TallymanStatus USE = new(1, "Use");
    public static readonly TallymanStatus EARN = new(2, "Earn");

    /// <summary>The player has watched a film for it.</summary>
    public static readonly TallymanStatus EARN_AD = new(3, "Earn_ad");

    /// <summary>The player has paid money for it.</summary>
    public static readonly TallymanStatus EARN_IAP = new(4, "Earn_iap");
    public static readonly TallymanStatus BUY = new(5, "Buy");
}
