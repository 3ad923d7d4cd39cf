namespace Coppermere.OldToolkit;

public sealed class PlayerTime
{
    public TimeProvider Provider { get; set; } = TimeProvider.System;

    public DateTime Now => Provider.GetLocalNow().DateTime;

    public DateTime NowUtc => Provider.GetUtcNow().UtcDateTime;
}
