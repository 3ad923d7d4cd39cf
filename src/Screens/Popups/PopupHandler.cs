using VelModule.SceneBase;

namespace VelModule.Lynxwood;

/// <summary>A dialog over the page. It lies above whatever was open before it.</summary>
public abstract class PopupHandler : ScreenHandler, IPopupHandler
{
    private (SortGroup Group, int Order)[]? _authored;

    private (SortGroup Group, int Order)[] Authored => _authored ??=
        [.. Thing.FindAllBelow<SortGroup>(hiddenToo: true).Where(IsOutermost).Select(group => (group, group.Order))];

    /// <summary>The player may touch the page while this is open.</summary>
    public virtual bool LetsPlay => false;

    /// <summary>The player has it before him.</summary>
    internal virtual bool IsActivePopup => IsLive;

    /// <summary>It comes or goes just now.</summary>
    public bool IsPlayingAnimation { get; internal set; }

    public virtual void OnEscape() { }

    /// <inheritdoc/>
    public IPopupAnimation? GetAnimation() => Thing.Find<IPopupAnimation>();

    void IPopupHandler.Show() => Show();

    void IPopupHandler.Hide() => Hide();

    bool IPopupHandler.IsActivePopup() => IsActivePopup;

    /// <summary>Closes this popup as soon as no other one comes or goes. One that has gone stays so.</summary>
    /// <param name="answer">Whoever opened it gets this.</param>
    protected void Close(object? answer = null)
    {
        if (!IsGone) World.The<Popups>().CloseWhenStill(this, answer).Forget();
    }

    /// <inheritdoc/>
    public int GetSortingOrder() => Authored.Select(part => part.Group.Order).Append(0).Max();

    public void AddSortingOrder(int value)
    {
        foreach (var (group, order) in Authored) group.Order = order + value;
    }

    public void ResetSortingOrder() => AddSortingOrder(0);

    // A group within another one is sorted there and comes along with it.
    private bool IsOutermost(SortGroup group) =>
        group.StandsAlone || group.Thing == Thing || group.Thing.Parent?.FindAbove<SortGroup>() is null;

    internal override void WillEnter(object? param)
    {
        base.WillEnter(param);
        PopupEvent.PublishOnWillEnter();
        ScreenVisits.Current.Enter(this);
    }

    internal override void DidEnter(object? param)
    {
        base.DidEnter(param);
        PopupEvent.PublishOnDidEnter();
    }

    internal override void WillLeave()
    {
        ScreenVisits.Current.Leave(this);
        base.WillLeave();
        PopupEvent.PublishOnWillLeave();
    }

    internal override void DidLeave()
    {
        base.DidLeave();
        PopupEvent.PublishOnDidLeave();
    }
}
