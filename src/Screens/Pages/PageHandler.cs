using VelModule.Core;
using VelModule.SceneBase;

namespace VelModule.Lynxwood;

/// <summary>A page fills the screen; one is current at a time.</summary>
public abstract class PageHandler : ScreenHandler, IEscapeListener
{
    public virtual void OnEscape() { }

    internal override void WillEnter(object? param)
    {
        base.WillEnter(param);
        GameSceneEvent.PublishOnWillEnter();
    }

    internal override void DidEnter(object? param)
    {
        base.DidEnter(param);
        GameSceneEvent.PublishOnDidEnter();
    }

    internal override void WillLeave()
    {
        base.WillLeave();
        GameSceneEvent.PublishOnWillLeave();
    }

    internal override void DidLeave()
    {
        base.DidLeave();
        GameSceneEvent.PublishOnDidLeave();
    }
}
