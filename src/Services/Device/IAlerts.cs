namespace Tarnwick;

/// <summary>Tells or asks the player something in whatever screen he is.</summary>
public interface IAlerts
{
    /// <param name="title">One or two words.</param>
    /// <param name="message">What it is about.</param>
    /// <param name="positiveButton">The one that answers true.</param>
    /// <param name="negativeButton">None if null.</param>
    Task<bool> Ask(string title, string message, string positiveButton, string? negativeButton);
}
