namespace VovUzorudid.Cmp;

/// <summary>What a consent form has written down, in the way in which all such forms do.</summary>
public static class CMPDataAccess
{
    private const string VendorConsentsKey = "IABTCF_VendorConsents";

    /// <summary>A digit for each partner: 1 is a yes, 0 a no.</summary>
    public static string VendorConsents
    {
        get => Preferences.Current.GetString(VendorConsentsKey);
        set
        {
            Preferences.Current.SetString(VendorConsentsKey, value);
            Preferences.Current.Save();
        }
    }

    public static bool IsAgreed() => VendorConsents.Contains('1');
}
