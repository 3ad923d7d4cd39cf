namespace VovUzorudid.Social;

/// <summary>Tells Facebook, once, to make as little as it can of what it learns about the player.</summary>
public static class FacebookInitializer
{
    private const string LimitedKey = "VovUzorudid_FacebookLduFlagEnabled";

    public static void Initialize(IFacebook facebook)
    {
        FBHelper.Facebook = facebook;
        if (Preferences.Current.HasKey(LimitedKey)) return;
        facebook.SetDataProcessingOptions(["LDU"], country: 0, state: 0);
        Remember.Set(LimitedKey, true);
    }
}
