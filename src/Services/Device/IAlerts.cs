namespace Tarnwick;

/// <summary>Shows a message or a question above any screen.</summary>
public interface IAlerts
{
    /// <param name="positiveButton">The button that returns true.</param>
    /// <param name="negativeButton">Null for a message with one button.</param>
    Task<bool> Ask(string title, string message, string positiveButton, string? negativeButton);
}
