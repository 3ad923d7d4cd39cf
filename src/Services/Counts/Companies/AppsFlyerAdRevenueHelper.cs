using System.Globalization;
using System.Web;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.Core;

namespace VovUzorudid.AnalyticsAppsflyer;

/// <summary>Knows what an advert can be worth at most, whatever those who pay for it say.</summary>
public static class AppsFlyerAdRevenueHelper
{
    private const float Patience = 5; // seconds

    /// <param name="adType">What kind of advert it was.</param>
    /// <returns>Dollars for a thousand of them; null when the makers don't say.</returns>
    public static async Task<double?> GetECPMCap(string adType)
    {
        var question = $"platform={PlatformContext.StoreType.ToLabel()}&adtype={adType}&geo={NativeInterface.GetCurrentLocaleID()}".ToLowerInvariant();
        var url = $"{PlatformContext.ConfigurationTable.RevenueUrl}/api/v1/ecpm_cap?data={HttpUtility.UrlEncode(Encryptor.Encrypt(question))}";
        var (error, text) = await WebRequestHelper.Get(url, Patience);
        return error.IsOk && double.TryParse(text, CultureInfo.InvariantCulture, out var cap) && cap >= 0 ? cap : null; // also no "NaN"
    }
}
