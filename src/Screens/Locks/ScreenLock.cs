namespace VelModule.Core;

/// <summary>Blocks all touches. Locks aren't counted: a single unlock releases them all.</summary>
public sealed class ScreenLock : IDisposable
{
    public ScreenLock() => Lock();

    /// <summary>Locks the screen until disposed, and shows the message with a spinning wheel on a dark screen.</summary>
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

    /// <summary>Locks the screen, and shows the message with a spinning wheel on a dark screen.</summary>
    public static void Lock(string message) => Lock(true, message);

    /// <param name="enableCurtain">Darkens the screen, and shows the message with a spinning wheel.</param>
    /// <param name="message">Visible only with the curtain.</param>
    /// <param name="enableIndicator">Shows the spinning wheel even without the curtain. Without both, the lock is invisible.</param>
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
