using System.Globalization;
using System.Web;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.Core;

namespace VovUzorudid.AnalyticsAppsflyer;

/// <summary>Asks a server for the upper limit of the ad revenue that is reported to the advertising service.</summary>
public static class AppsFlyerAdRevenueHelper
{
    private const float Timeout = 5; // seconds

    /// <summary>Returns the limit for this type of ad, in dollars per thousand impressions. Null (no limit) without a valid answer.</summary>
    public static async Task<double?> GetECPMCap(string adType)
    {
        var query = $"platform={PlatformContext.StoreType.ToLabel()}&adtype={adType}&geo={NativeInterface.GetCurrentLocaleID()}".ToLowerInvariant();
        var url = $"{PlatformContext.ConfigurationTable.RevenueUrl}/api/v1/ecpm_cap?data={HttpUtility.UrlEncode(Encryptor.Encrypt(query))}";
        var (error, text) = await WebRequestHelper.Get(url, Timeout);
        return error.IsOk && double.TryParse(text, CultureInfo.InvariantCulture, out var cap) && cap >= 0 ? cap : null; // also rejects "NaN"
    }
}
