using System.Runtime.CompilerServices;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.AnalyticsFlechet;
using VovUzorudid.Core;

namespace VovUzorudid.AnalyticsAppsflyer;

/// <summary>
/// Tells the attribution service, which finds out which ads bring players, when an ad for another game by the same makers was
/// seen or clicked in this game. Includes only players who allow both analytics and personalized ads.
/// </summary>
public static class AppsFlyerCustomSender
{
    private const float TimeoutSeconds = 5;

    private static readonly string[] Keys = ["appid", "af_siteid", "af_ad", "pid", "af_cost_model", "af_cost_currency", "af_cost_value", "c"];

    /// <summary>Reports that the ad was seen.</summary>
    /// <param name="parameters">"appid" of the other game, and "af_siteid", "af_ad", "af_cost_value" and "c" of the campaign. Other keys are allowed.</param>
    public static Task SendCPImpressionEvent(IDictionary<string, string> parameters) =>
        Send(PartnerKeys.Current.AppsflyerImpressionUrl, parameters, includesDevice: true);

    /// <summary>Reports that the ad was clicked.</summary>
    /// <inheritdoc cref="SendCPImpressionEvent"/>
    public static Task SendCPClickEvent(IDictionary<string, string> parameters) =>
        Send(PartnerKeys.Current.AppsflyerClickUrl, parameters, includesDevice: false);

    private static async Task Send(string url, IDictionary<string, string> parameters, bool includesDevice, [CallerMemberName] string caller = "")
    {
        (parameters["pid"], parameters["af_cost_model"], parameters["af_cost_currency"]) = ("tarnwick", "CPI", "USD");
        if (Array.Find(Keys, key => !parameters.ContainsKey(key)) is { } missing)
        {
            Debugger.Error($"AppsFlyerCustomSender.{caller}::parameters are invalid!!! ({missing})");
            return;
        }
        if (url.Length == 0 || !Platform.IsTOSAgreed || !Platform.IsTargetingAdsAgreed) return;

        var app = parameters["appid"];
        var isNumber = app.All(char.IsAsciiDigit); // the only store whose app IDs are numbers needs a prefix and another parameter name
        var query = parameters.Where(parameter => parameter.Key != "appid");
        if (includesDevice) query = query.Prepend(new(isNumber ? "idfa" : "advertising_id", Profile.VID));
        var (error, _) = await WebRequestHelper.Get($"{url}{(isNumber ? "id" : "")}{app}?{AnalyticsFlechetSender.ToQuery(query)}", TimeoutSeconds);
        Debugger.Verbose($"AppsFlyerCustomSender.SendLog result : {error.Text}");
    }
}
