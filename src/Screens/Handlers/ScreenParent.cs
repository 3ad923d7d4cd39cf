namespace VelModule.Lynxwood;

/// <summary>Parent of a scene's pages, popups or overlays. Hides them at the start, and registers them while the scene is loaded.</summary>
public abstract class ScreenParent<T> : Trait where T : ScreenHandler
{
    private List<T> _handlers = [];

    protected override void OnCreated()
    {
        _handlers = Thing.FindAllBelow<T>(hiddenToo: true);
        foreach (var handler in _handlers)
        {
            handler.Hide();
            World.GetSingleton<Registry<T>>().Add(handler);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var handler in _handlers) World.GetSingleton<Registry<T>>().Remove(handler);
    }
}
