using VovUzorudid.Cmp;

namespace Coppermere.SpareParts.Tests;

public sealed class CMPDataAccessExtensionTests : ServicesFixture
{
    [Test]
    public void Reads_all_values_of_a_consent_form()
    {
        Preferences.Current.SetInt("IABTCF_gdprApplies", 1);
        Preferences.Current.SetString("IABTCF_PublisherRestrictions0", "12");
        Preferences.Current.SetString("IABTCF_PublisherRestrictions3", "_2");
        CMPDataAccess.SetVendorConsents("01");
        Assert.That(CMPDataAccess.GetPublisherRestrictions(3), Is.EqualTo("_2"));
        Assert.That(CMPDataAccess.GetHumanReadableTCString().Split(Environment.NewLine), Is.EqualTo(
        [
            "IABTCF_CmpSdkID: -1",
            "IABTCF_CmpSdkVersion: -1",
            "IABTCF_PolicyVersion: -1",
            "IABTCF_gdprApplies: 1",
            "IABTCF_PublisherCC: AA",
            "IABTCF_PurposeOneTreatment: 0",
            "IABTCF_UseNonStandardTexts: 0",
            "IABTCF_TCString: ",
            "IABTCF_VendorConsents: 01",
            "IABTCF_VendorLegitimateInterests: ",
            "IABTCF_PurposeConsents: ",
            "IABTCF_PurposeLegitimateInterests: ",
            "IABTCF_SpecialFeaturesOptIns: ",
            "IABTCF_PublisherRestrictions: 12",
            "IABTCF_PublisherConsent: ",
            "IABTCF_PublisherLegitimateInterests: ",
            "IABTCF_PublisherCustomPurposesConsents: ",
            "IABTCF_PublisherCustomPurposesLegitimateInterests: ",
            "",
        ]));
    }
}
