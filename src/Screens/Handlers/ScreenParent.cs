namespace VelModule.Lynxwood;

/// <summary>Stands above the pages, popups or overlays of a scene: hides them, and makes them known while the scene lives.</summary>
public abstract class ScreenParent<T> : Trait where T : ScreenHandler
{
    private List<T> _handlers = [];

    protected override void OnCreated()
    {
        _handlers = Thing.FindAllBelow<T>(hiddenToo: true);
        foreach (var handler in _handlers)
        {
            handler.Hide();
            World.The<Registry<T>>().Add(handler);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var handler in _handlers) World.The<Registry<T>>().Remove(handler);
    }
}
