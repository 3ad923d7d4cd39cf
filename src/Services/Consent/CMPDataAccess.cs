namespace VovUzorudid.Cmp;

/// <summary>What a consent form has written down, in the way in which all such forms do.</summary>
public static class CMPDataAccess
{
    internal const string Prefix = "IABTCF_";
    internal const string Vendors = "VendorConsents";

    public static bool IsAgreed() => GetVendorConsents().Contains('1');

    /// <summary>A digit for each partner: 1 is a yes, 0 a no.</summary>
    public static string GetVendorConsents() => Text(Vendors);

    public static void SetVendorConsents(string consents) => Remember.Set(Prefix + Vendors, consents);

    internal static string Text(string name, string unknown = "") => Preferences.Current.GetString(Prefix + name, unknown);
}
