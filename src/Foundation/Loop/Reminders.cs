namespace Coppermere.Loop;

/// <summary>Messages that invite the player back while the game is paused. The window displays them.</summary>
public sealed class Reminders
{
    private List<(DateTime Time, string Text)> _waiting = [];

    /// <param name="reminders">Times are in the device's local time.</param>
    public void Set(IEnumerable<(DateTime Time, string Text)> reminders) => _waiting = [.. reminders.OrderBy(reminder => reminder.Time)];

    /// <summary>Returns the latest message that is due, and removes it and all earlier ones. Null if none is due.</summary>
    public string? Take(DateTime now)
    {
        var due = _waiting.FindLastIndex(reminder => reminder.Time <= now);
        if (due < 0) return null;
        var text = _waiting[due].Text;
        _waiting.RemoveRange(0, due + 1);
        return text;
    }
}
