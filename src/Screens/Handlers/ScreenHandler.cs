namespace VelModule.Lynxwood;

/// <summary>Base of pages, popups and overlays, which are shown by name. An exception in a callback is logged, and the screen still opens or closes.</summary>
public abstract class ScreenHandler : Trait, IHandler
{
    void IHandler.OnWillEnter(object? param) => OnWillEnter(param);

    void IHandler.OnDidEnter(object? param) => OnDidEnter(param);

    void IHandler.OnWillLeave() => OnWillLeave();

    void IHandler.OnDidLeave() => OnDidLeave();

    public string GetName() => Thing.Name;

    internal virtual void Show() => Thing.Active = true;

    internal virtual void Hide() => Thing.Active = false;

    protected virtual void OnWillEnter(object? param) { }

    protected virtual void OnDidEnter(object? param) { }

    protected virtual void OnWillLeave() { }

    protected virtual void OnDidLeave() { }

    internal virtual void WillEnter(object? param) => Guarded.Call(this, handler => handler.OnWillEnter(param));

    internal virtual void DidEnter(object? param) => Guarded.Call(this, handler => handler.OnDidEnter(param));

    internal virtual void WillLeave() => Guarded.Call(this, handler => handler.OnWillLeave());

    internal virtual void DidLeave() => Guarded.Call(this, handler => handler.OnDidLeave());
}
