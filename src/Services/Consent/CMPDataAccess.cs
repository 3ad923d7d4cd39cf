namespace VovUzorudid.Cmp;

/// <summary>Reads the result of a consent form from the standard IAB TCF keys.</summary>
public static class CMPDataAccess
{
    internal const string Prefix = "IABTCF_";
    internal const string Vendors = "VendorConsents";

    public static bool IsAgreed() => GetVendorConsents().Contains('1');

    /// <summary>One digit for each partner: 1 means agreed, 0 rejected.</summary>
    public static string GetVendorConsents() => Text(Vendors);

    public static void SetVendorConsents(string consents) => PreferenceSaver.Set(Prefix + Vendors, consents);

    internal static string Text(string name, string unknown = "") => Preferences.Current.GetString(Prefix + name, unknown);
}
