using VelModule.SceneBase;

namespace VelModule.Lynxwood;

/// <summary>Full-screen page. One page is current at a time.</summary>
public abstract class PageHandler : ScreenHandler, IPageHandler
{
    public virtual void OnEscape() { }

    void IPageHandler.Show() => Show();

    void IPageHandler.Hide() => Hide();

    internal override void WillEnter(object? param)
    {
        base.WillEnter(param);
        GameSceneEvent.PublishOnWillEnter();
        ScreenTracker.Current.Enter(this);
    }

    internal override void DidEnter(object? param)
    {
        base.DidEnter(param);
        GameSceneEvent.PublishOnDidEnter();
    }

    internal override void WillLeave()
    {
        ScreenTracker.Current.Leave(this);
        base.WillLeave();
        GameSceneEvent.PublishOnWillLeave();
    }

    internal override void DidLeave()
    {
        base.DidLeave();
        GameSceneEvent.PublishOnDidLeave();
    }
}
