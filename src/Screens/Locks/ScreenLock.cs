namespace VelModule.Core;

/// <summary>Keeps the player's hands off while it is on. It is on or off, however often it was locked.</summary>
public sealed class ScreenLock : IDisposable
{
    /// <summary>Locks until disposed.</summary>
    public ScreenLock() => Lock();

    /// <summary>The same, with a dark screen and the message beside a turning sign.</summary>
    public ScreenLock(string message) => Lock(message);

    /// <inheritdoc cref="Lock(bool, string, bool)"/>
    public ScreenLock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) => Lock(enableCurtain, message, enableIndicator);

    public static bool IsLock
    {
        get => IndicatorWithMessage.Shared.IsShown;
        set
        {
            if (value) Lock();
            else Unlock();
        }
    }

    /// <inheritdoc cref="IndicatorWithMessage.Text"/>
    public static string Text
    {
        get => IndicatorWithMessage.Text;
        set => IndicatorWithMessage.Text = value;
    }

    /// <summary>Darkens the screen and shows the message beside a turning sign.</summary>
    public static void Lock(string message) => Lock(true, message);

    /// <param name="enableCurtain">Darkens the screen and shows the message and the sign; without it nothing is seen.</param>
    /// <param name="message">Only seen with the curtain.</param>
    /// <param name="enableIndicator">Shows the sign even without the curtain.</param>
    public static void Lock(bool enableCurtain = false, string message = "Loading...", bool enableIndicator = false)
    {
        LockTrace.Log("ScreenLock Called!");
        IndicatorWithMessage.Show(enableCurtain, message, enableIndicator);
    }

    public static void Unlock()
    {
        LockTrace.LogUnlock("ScreenLock Unlock");
        IndicatorWithMessage.Hide();
    }

    public void Dispose() => Unlock();
}
