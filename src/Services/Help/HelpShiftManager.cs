using System.Runtime.InteropServices;

namespace Tarnwick;

/// <summary>Lets players write to the makers, in their own mail program: they see all that is told, and send it themselves.</summary>
public sealed class HelpShiftManager
{
    private readonly OrderedDictionary<string, string> _customMetaData = [];
    private readonly Action<string> _showAddress;

    /// <param name="showAddress">Lets the player copy it: not everybody writes with the program that opens.</param>
    public HelpShiftManager(Action<string> showAddress)
    {
        _showAddress = showAddress;
        Help.OnShowContact = ShowContact;
        Help.OnSetCustomMetaData = SetCustomMetaData;
    }

    /// <summary>A letter with an address, and with what the makers need to know below the player's words.</summary>
    public string Letter
    {
        get
        {
            string[] facts =
            [
                $"Version {Platform.Version} for {RuntimeInformation.RuntimeIdentifier}",
                $"vid: {Profile.VID}",
                $"agreed_ad_targeting_time: {Platform.GetTargetingAdsAgreedTime()}",
                .. _customMetaData.Select(fact => $"{fact.Key}: {fact.Value}"),
            ];
            var body = $"\r\n\r\n\r\nThis helps us to help you:\r\n{string.Join("\r\n", facts)}";
            return $"mailto:{Address}?subject={Uri.EscapeDataString(PlatformContext.AppDisplayName)}&body={Uri.EscapeDataString(body)}";
        }
    }

    private static string Address => PlatformContext.ConfigurationTable.HelpAddress;

    /// <summary>What is known last of something holds.</summary>
    public void SetCustomMetaData(string metaKey, string metaValue) => _customMetaData[metaKey] = metaValue;

    public void ShowContact()
    {
        if (NativeInterface.OpenURL(Letter)) Platform.SetRecoverPoint("helpshift"); // who comes back from there was never away
        _showAddress(Address);
    }
}
