using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick;

/// <summary>The device on which the game runs.</summary>
public static class NativeInterface
{
    private static readonly string[] PageSchemes = ["https", "http", "market", "amzn", "ms-windows-store", "mailto"];

    /// <summary>Whoever can show something. Without one, every question is answered with no.</summary>
    public static IAlerts? Alerts
    {
        get => GameLoop.Current.The<State>().Alerts;
        set => GameLoop.Current.The<State>().Alerts = value;
    }

    /// <summary>The country of the device, in two capital letters.</summary>
    public static string GetCurrentLocaleID() => RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>Shows a page in the player's browser, or in a store, or begins a letter.</summary>
    /// <returns>Whether there is one, and the address leads there.</returns>
    public static bool OpenURL(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || !PageSchemes.Contains(address.Scheme)) return false;
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception error)
        {
            Debugger.Error($"{url} can't be shown: {error.Message}");
            return false;
        }
    }

    /// <summary>Always answers, also when nothing can be shown.</summary>
    /// <param name="title">One or two words.</param>
    /// <param name="message">What it is about.</param>
    /// <param name="positiveButton">The one that answers true.</param>
    /// <param name="negativeButton">None if null.</param>
    public static async Task<bool> ShowAlert(string title, string message, string positiveButton, string? negativeButton = null)
    {
        var answer = false;
        if (Alerts is { } alerts)
            await Guarded.Call(alerts, async a => answer = await a.Ask(title, message, positiveButton, negativeButton));
        return answer;
    }

    private sealed class State
    {
        public IAlerts? Alerts { get; set; }
    }
}
