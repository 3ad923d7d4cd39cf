namespace VelModule.TimeUtility;

/// <summary>Storage for the timers of a <see cref="TimerManager"/>. Keys are the values of the timer types.</summary>
public interface ITimerDataSource
{
    /// <returns>False if there is no such timer.</returns>
    bool GetTimer(int key, out DateTime start, out DateTime end);

    void SaveTimer(int key, DateTime start, DateTime end);

    void ClearTimer(int key);
}
