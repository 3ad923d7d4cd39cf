namespace VovUzorudid.Cmp;

/// <summary>What a consent form has written down, in the way in which all such forms do.</summary>
public static class CMPDataAccess
{
    private const string Prefix = "IABTCF_";
    private const string Vendors = "VendorConsents";
    private const string Restrictions = "PublisherRestrictions";

    public static bool IsAgreed() => GetVendorConsents().Contains('1');

    public static int GetCmpSdkID() => Number("CmpSdkID");

    public static int GetCmpSdkVersion() => Number("CmpSdkVersion");

    public static int GetPolicyVersion() => Number("PolicyVersion");

    /// <summary>1 where the law of the European Union holds, 0 elsewhere, -1 as long as nobody knows.</summary>
    public static int GetGDPRApplicability() => Number("gdprApplies");

    /// <summary>The publisher's country.</summary>
    public static string GetPublisherCC() => Text("PublisherCC", "AA");

    public static int GetPurposeOneTreatment() => Number("PurposeOneTreatment", 0);

    public static int GetUseNonStandardTexts() => Number("UseNonStandardTexts", 0);

    /// <summary>All answers in one.</summary>
    public static string GetTCString() => Text("TCString");

    /// <summary>A digit for each partner: 1 is a yes, 0 a no.</summary>
    public static string GetVendorConsents() => Text(Vendors);

    public static void SetVendorConsents(string consents)
    {
        Preferences.Current.SetString(Prefix + Vendors, consents);
        Preferences.Current.Save();
    }

    public static string GetVendorLegitimateInterests() => Text("VendorLegitimateInterests");

    public static string GetPurposeConsents() => Text("PurposeConsents");

    public static string GetPurposeLegitimateInterests() => Text("PurposeLegitimateInterests");

    public static string GetSpecialFeaturesOptIns() => Text("SpecialFeaturesOptIns");

    public static string GetPublisherRestrictions(int purposeId) => Text($"{Restrictions}{purposeId}");

    public static string GetPublisherConsent() => Text("PublisherConsent");

    public static string GetPublisherLegitimateInterests() => Text("PublisherLegitimateInterests");

    public static string GetPublisherCustomPurposesConsents() => Text("PublisherCustomPurposesConsents");

    public static string GetPublisherCustomPurposesLegitimateInterests() => Text("PublisherCustomPurposesLegitimateInterests");

    /// <summary>A line for each answer.</summary>
    public static string GetHumanReadableTCString() => string.Concat(new (string Name, object Value)[]
    {
        ("CmpSdkID", GetCmpSdkID()),
        ("CmpSdkVersion", GetCmpSdkVersion()),
        ("PolicyVersion", GetPolicyVersion()),
        ("gdprApplies", GetGDPRApplicability()),
        ("PublisherCC", GetPublisherCC()),
        ("PurposeOneTreatment", GetPurposeOneTreatment()),
        ("UseNonStandardTexts", GetUseNonStandardTexts()),
        ("TCString", GetTCString()),
        (Vendors, GetVendorConsents()),
        ("VendorLegitimateInterests", GetVendorLegitimateInterests()),
        ("PurposeConsents", GetPurposeConsents()),
        ("PurposeLegitimateInterests", GetPurposeLegitimateInterests()),
        ("SpecialFeaturesOptIns", GetSpecialFeaturesOptIns()),
        (Restrictions, GetPublisherRestrictions(0)),
        ("PublisherConsent", GetPublisherConsent()),
        ("PublisherLegitimateInterests", GetPublisherLegitimateInterests()),
        ("PublisherCustomPurposesConsents", GetPublisherCustomPurposesConsents()),
        ("PublisherCustomPurposesLegitimateInterests", GetPublisherCustomPurposesLegitimateInterests()),
    }.Select(one => $"{Prefix}{one.Name}: {one.Value}{Environment.NewLine}"));

    private static int Number(string name, int unknown = -1) => Preferences.Current.GetInt(Prefix + name, unknown);

    private static string Text(string name, string unknown = "") => Preferences.Current.GetString(Prefix + name, unknown);
}
