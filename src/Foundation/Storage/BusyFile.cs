namespace Coppermere.Storage;

/// <summary>Replaces files that other programs, such as virus scanners, may have open for a moment. On Windows, this fails until they are closed.</summary>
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
