namespace VelModule.TimeUtility;

/// <summary>Keeps timers for a <see cref="TimerManager"/>, by the numbers of their types.</summary>
public interface ITimerDataSource
{
    /// <returns>False if there is none.</returns>
    bool GetTimer(int key, out DateTime start, out DateTime end);

    void SaveTimer(int key, DateTime start, DateTime end);

    void ClearTimer(int key);
}
