namespace Coppermere.Loop;

/// <summary>Words that call the player back while the game is put aside. What shows the game shows them too.</summary>
public sealed class Reminders
{
    private List<(DateTime Time, string Words)> _waiting = [];

    /// <summary>Keeps these from now on, and no others.</summary>
    /// <param name="reminders">Their times go by the device's clock.</param>
    public void Set(IEnumerable<(DateTime Time, string Words)> reminders) => _waiting = [.. reminders.OrderBy(reminder => reminder.Time)];

    /// <summary>The newest of those that are due. Null while there is nothing new.</summary>
    public string? Take(DateTime now)
    {
        var due = _waiting.FindLastIndex(reminder => reminder.Time <= now);
        if (due < 0) return null;
        var words = _waiting[due].Words;
        _waiting.RemoveRange(0, due + 1);
        return words;
    }
}
