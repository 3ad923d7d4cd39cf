using System.Runtime.InteropServices;

namespace Tarnwick;

/// <summary>Lets players write to the game's makers in their own mail program. They see everything that is attached, and send it themselves.</summary>
public sealed class HelpShiftManager
{
    private readonly OrderedDictionary<string, string> _customMetaData = [];
    private readonly Action<string> _showAddress;

    /// <param name="showAddress">Called when a player asks for help. Shows the makers' mail address, which can be copied into another program.</param>
    public HelpShiftManager(Action<string> showAddress)
    {
        _showAddress = showAddress;
        Help.OnShowContact = ShowContact;
        Help.OnSetCustomMetaData = SetCustomMetaData;
    }

    /// <summary>Mailto link. Below the room for the player's text, the message contains details for the game's makers.</summary>
    public string MailLink
    {
        get
        {
            string[] details =
            [
                $"Version {Platform.Version} for {RuntimeInformation.RuntimeIdentifier}",
                $"vid: {Profile.VID}",
                $"agreed_ad_targeting_time: {Platform.GetTargetingAdsAgreedTime()}",
                .. _customMetaData.Select(detail => $"{detail.Key}: {detail.Value}"),
            ];
            var body = $"\r\n\r\n\r\nThis helps us to help you:\r\n{string.Join("\r\n", details)}";
            return $"mailto:{Address}?subject={Uri.EscapeDataString(PlatformContext.AppDisplayName)}&body={Uri.EscapeDataString(body)}";
        }
    }

    private static string Address => PlatformContext.ConfigurationTable.HelpAddress;

    /// <summary>Adds a detail to later messages, or replaces the one with the same key.</summary>
    public void SetCustomMetaData(string metaKey, string metaValue) => _customMetaData[metaKey] = metaValue;

    public void ShowContact()
    {
        if (NativeInterface.OpenURL(MailLink)) Platform.SetRecoverPoint("helpshift"); // so that no ad is shown when the player comes back from the mail program
        _showAddress(Address);
    }
}
