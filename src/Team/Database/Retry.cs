namespace VelModule.TeamRef;

/// <summary>Retries for work that can fail because of the network, with increasing pauses and up to a limit.</summary>
internal static class Retry
{
    private const int MaxAttempts = 5;
    private const float FirstPause = 0.5f; // seconds; doubled after each attempt

    /// <param name="work">Returns whether the work is complete. An <see cref="IOException"/> counts as a failed attempt.</param>
    /// <returns>False if all attempts failed.</returns>
    public static async Task<bool> Run(Func<Task<bool>> work)
    {
        var waits = GameLoop.Current.Waits;
        for (var (attempt, pause) = (1, FirstPause); ; attempt++, pause *= 2)
        {
            try
            {
                if (await work()) return true;
            }
            catch (IOException error)
            {
                Debugger.Info($"Cannot reach the team database: {error.Message}");
            }
            if (attempt == MaxAttempts) return false;
            await waits.RealSeconds(pause);
        }
    }
}
