namespace VovUzorudid.Cmp;

public static class CMPDataAccessExtension
{
    private const string Restrictions = "PublisherRestrictions";

    extension(CMPDataAccess)
    {
        public static int GetCmpSdkID() => Number("CmpSdkID");

        public static int GetCmpSdkVersion() => Number("CmpSdkVersion");

        public static int GetPolicyVersion() => Number("PolicyVersion");

        /// <summary>1 if the privacy law of the European Union applies, 0 if not, -1 if unknown.</summary>
        public static int GetGDPRApplicability() => Number("gdprApplies");

        /// <summary>Country of the game's makers, as a code of two letters; "AA" if unknown.</summary>
        public static string GetPublisherCC() => CMPDataAccess.Text("PublisherCC", "AA");

        public static int GetPurposeOneTreatment() => Number("PurposeOneTreatment", 0);

        public static int GetUseNonStandardTexts() => Number("UseNonStandardTexts", 0);

        /// <summary>All of the player's answers about consent, encoded in one text.</summary>
        public static string GetTCString() => CMPDataAccess.Text("TCString");

        public static string GetVendorLegitimateInterests() => CMPDataAccess.Text("VendorLegitimateInterests");

        public static string GetPurposeConsents() => CMPDataAccess.Text("PurposeConsents");

        public static string GetPurposeLegitimateInterests() => CMPDataAccess.Text("PurposeLegitimateInterests");

        public static string GetSpecialFeaturesOptIns() => CMPDataAccess.Text("SpecialFeaturesOptIns");

        public static string GetPublisherRestrictions(int purposeId) => CMPDataAccess.Text($"{Restrictions}{purposeId}");

        public static string GetPublisherConsent() => CMPDataAccess.Text("PublisherConsent");

        public static string GetPublisherLegitimateInterests() => CMPDataAccess.Text("PublisherLegitimateInterests");

        public static string GetPublisherCustomPurposesConsents() => CMPDataAccess.Text("PublisherCustomPurposesConsents");

        public static string GetPublisherCustomPurposesLegitimateInterests() => CMPDataAccess.Text("PublisherCustomPurposesLegitimateInterests");

        /// <summary>Lists all stored values about the player's consent, one per line.</summary>
        public static string GetHumanReadableTCString() => string.Concat(new (string Name, object Value)[]
        {
            ("CmpSdkID", CMPDataAccess.GetCmpSdkID()),
            ("CmpSdkVersion", CMPDataAccess.GetCmpSdkVersion()),
            ("PolicyVersion", CMPDataAccess.GetPolicyVersion()),
            ("gdprApplies", CMPDataAccess.GetGDPRApplicability()),
            ("PublisherCC", CMPDataAccess.GetPublisherCC()),
            ("PurposeOneTreatment", CMPDataAccess.GetPurposeOneTreatment()),
            ("UseNonStandardTexts", CMPDataAccess.GetUseNonStandardTexts()),
            ("TCString", CMPDataAccess.GetTCString()),
            (CMPDataAccess.Vendors, CMPDataAccess.GetVendorConsents()),
            ("VendorLegitimateInterests", CMPDataAccess.GetVendorLegitimateInterests()),
            ("PurposeConsents", CMPDataAccess.GetPurposeConsents()),
            ("PurposeLegitimateInterests", CMPDataAccess.GetPurposeLegitimateInterests()),
            ("SpecialFeaturesOptIns", CMPDataAccess.GetSpecialFeaturesOptIns()),
            (Restrictions, CMPDataAccess.GetPublisherRestrictions(0)),
            ("PublisherConsent", CMPDataAccess.GetPublisherConsent()),
            ("PublisherLegitimateInterests", CMPDataAccess.GetPublisherLegitimateInterests()),
            ("PublisherCustomPurposesConsents", CMPDataAccess.GetPublisherCustomPurposesConsents()),
            ("PublisherCustomPurposesLegitimateInterests", CMPDataAccess.GetPublisherCustomPurposesLegitimateInterests()),
        }.Select(entry => $"{CMPDataAccess.Prefix}{entry.Name}: {entry.Value}{Environment.NewLine}"));
    }

    private static int Number(string name, int unknown = -1) => Preferences.Current.GetInt(CMPDataAccess.Prefix + name, unknown);
}
