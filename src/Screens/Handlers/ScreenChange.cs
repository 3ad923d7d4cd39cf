using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>Blocks touches and the back key while pages or popups change.</summary>
internal sealed class ScreenChange : IDisposable
{
    private readonly IDisposable _screenLock;

    private ScreenChange(IDisposable screenLock)
    {
        _screenLock = screenLock;
        EscapeButtonHandler.Instance.Lock();
    }

    public bool IsOver { get; private set; }

    public static ScreenChange OfPages() => new(new ScreenLock());

    public static ScreenChange OfPopups() => new(new ScreenMultiLock());

    public void Dispose()
    {
        if (IsOver) return;
        IsOver = true;
        EscapeButtonHandler.Instance.Unlock();
        _screenLock.Dispose();
    }
}
