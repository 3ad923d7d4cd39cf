namespace VovUzorudid.AnalyticsBase;

public static class IAP_Events
{
    public const string USE = "Tallyman_Use";
    public const string BUY = "Tallyman_Buy";
    public const string EARN = "Tallyman_Earn";
    public const string PREPARE_STORE = "Tallyman_PrepareStore";
    public const string PURCHASE = "purchase";
    public const string RESTORE = "Tallyman_Restore";
    public const string INITIALIZED = "IAPHelper_Initialized";
}
