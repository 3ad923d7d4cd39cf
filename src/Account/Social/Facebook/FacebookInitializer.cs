namespace VovUzorudid.Social;

/// <summary>Turns on Facebook's "limited data use" for the player, once per installation.</summary>
public static class FacebookInitializer
{
    private const string LimitedKey = "VovUzorudid_FacebookLduFlagEnabled";

    public static void Initialize(IFacebook facebook)
    {
        FBHelper.Facebook = facebook;
        if (Preferences.Current.HasKey(LimitedKey)) return;
        facebook.SetDataProcessingOptions(["LDU"], country: 0, state: 0);
        PreferenceSaver.Set(LimitedKey, true);
    }
}
