namespace Coppermere.Storage;

/// <summary>Replaces files that another program may have open, such as a virus scanner or a backup. Windows doesn't allow that.</summary>
public static class BusyFile
{
    private const int MaxTries = 10;
    private const int RetryDelay = 50; // milliseconds

    /// <summary>Retries for about half a second, then throws the error.</summary>
    public static void Replace(Action replace)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                replace();
                return;
            }
            catch (Exception error) when (attempt < MaxTries && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(RetryDelay);
            }
        }
    }
}
