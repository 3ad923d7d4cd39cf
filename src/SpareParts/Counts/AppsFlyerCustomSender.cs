using System.Runtime.CompilerServices;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.AnalyticsFlechet;
using VovUzorudid.Core;

namespace VovUzorudid.AnalyticsAppsflyer;

/// <summary>
/// Tells the company that brings players when an advert for another game of the makers was seen or clicked in this one. It hears
/// only of players who let the game count, and let adverts be chosen for them.
/// </summary>
public static class AppsFlyerCustomSender
{
    private const float Patience = 5; // seconds

    private static readonly string[] Keys = ["appid", "af_siteid", "af_ad", "pid", "af_cost_model", "af_cost_currency", "af_cost_value", "c"];

    /// <summary>It was seen.</summary>
    /// <param name="parameters">The other game's "appid", and "af_siteid", "af_ad", "af_cost_value" and "c" for the campaign. Others may follow.</param>
    public static Task SendCPImpressionEvent(IDictionary<string, string> parameters) =>
        Send(PartnerKeys.Current.AppsflyerImpressionUrl, parameters, tellsDevice: true);

    /// <summary>It was clicked.</summary>
    /// <inheritdoc cref="SendCPImpressionEvent"/>
    public static Task SendCPClickEvent(IDictionary<string, string> parameters) =>
        Send(PartnerKeys.Current.AppsflyerClickUrl, parameters, tellsDevice: false);

    private static async Task Send(string url, IDictionary<string, string> parameters, bool tellsDevice, [CallerMemberName] string caller = "")
    {
        (parameters["pid"], parameters["af_cost_model"], parameters["af_cost_currency"]) = ("tarnwick", "CPI", "USD");
        if (Array.Find(Keys, key => !parameters.ContainsKey(key)) is { } missing)
        {
            Debugger.Error($"AppsFlyerCustomSender.{caller}::parameters are invalid!!! ({missing})");
            return;
        }
        if (url.Length == 0 || !Platform.IsTOSAgreed || !Platform.IsTargetingAdsAgreed) return;

        var app = parameters["appid"];
        var isNumber = app.All(char.IsAsciiDigit); // as one store names its games
        var query = parameters.Where(one => one.Key != "appid");
        if (tellsDevice) query = query.Prepend(new(isNumber ? "idfa" : "advertising_id", Profile.VID));
        var (error, _) = await WebRequestHelper.Get($"{url}{(isNumber ? "id" : "")}{app}?{AnalyticsFlechetSender.ToQuery(query)}", Patience);
        Debugger.Verbose($"AppsFlyerCustomSender.SendLog result : {error.Text}");
    }
}
