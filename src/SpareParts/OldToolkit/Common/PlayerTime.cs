namespace Coppermere.OldToolkit;

/// <summary>The day and hour where the player is.</summary>
public sealed class PlayerTime
{
    public TimeProvider Provider { get; set; } = TimeProvider.System;

    public DateTime Now => Provider.GetLocalNow().DateTime;

    public DateTime NowUtc => Provider.GetUtcNow().UtcDateTime;
}
