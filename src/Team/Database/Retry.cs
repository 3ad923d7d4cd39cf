namespace VelModule.TeamRef;

/// <summary>Tries again what the network has spoiled, after pauses that grow, and gives up in the end.</summary>
internal static class Retry
{
    private const int Times = 5;
    private const float FirstPause = 0.5f; // seconds; each is twice as long as the one before

    /// <param name="work">Answers whether it has come to an end. An <see cref="IOException"/> is no end.</param>
    /// <returns>False if it never has.</returns>
    public static async Task<bool> Run(Func<Task<bool>> work)
    {
        var waits = GameLoop.Current.Waits;
        for (var (tried, pause) = (1, FirstPause); ; tried++, pause *= 2)
        {
            try
            {
                if (await work()) return true;
            }
            catch (IOException error)
            {
                Debugger.Info($"The database of teams doesn't answer: {error.Message}");
            }
            if (tried == Times) return false;
            await waits.RealSeconds(pause);
        }
    }
}
