namespace Coppermere.Storage;

/// <summary>Windows lets nobody replace a file while another program reads it: a virus scanner, a backup, the game on another computer.</summary>
public static class BusyFile
{
    private const int Tries = 10;
    private const int BetweenTries = 50; // milliseconds

    /// <summary>Tries again for as long as others usually read. After that, the error counts.</summary>
    public static void Replace(Action replace)
    {
        for (var tried = 1; ; tried++)
        {
            try
            {
                replace();
                return;
            }
            catch (Exception error) when (tried < Tries && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(BetweenTries);
            }
        }
    }
}
