using VelModule.Utility;

namespace VelModule.CommonLog;

public sealed class TallymanStatus(int val, string name) : EnumAlt<TallymanStatus>(val, name)
{
    public static readonly TallymanStatus USE = new(1, "Use");
    public static readonly TallymanStatus EARN = new(2, "Earn");

    /// <summary>Reward for watching a video.</summary>
    public static readonly TallymanStatus EARN_AD = new(3, "Earn_ad");

    public static readonly TallymanStatus EARN_IAP = new(4, "Earn_iap");
    public static readonly TallymanStatus BUY = new(5, "Buy");
}
