using Tarnwick;

namespace Custom;

/// <summary>Shows messages and questions from services in popups, one after another.</summary>
public sealed class Alerts : IAlerts
{
    public async Task<bool> Ask(string title, string message, string positiveButton, string? negativeButton) =>
        await NoticePopup.Kind.Queue(new("Alert", negativeButton is null ? "mascot_read" : "mascot_think", title, message, positiveButton, negativeButton)
        {
            HasOneAnswer = negativeButton is null,
        }) == true;
}
