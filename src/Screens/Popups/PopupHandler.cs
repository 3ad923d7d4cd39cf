using VelModule.SceneBase;

namespace VelModule.Lynxwood;

/// <summary>Dialog above the page and above all popups that were opened before.</summary>
public abstract class PopupHandler : ScreenHandler, IPopupHandler
{
    private (SortGroup Group, int Order)[]? _sortGroups;

    private (SortGroup Group, int Order)[] SortGroups => _sortGroups ??=
        [.. Thing.FindAllBelow<SortGroup>(hiddenToo: true).Where(IsOutermost).Select(group => (group, group.Order))];

    /// <summary>The page can be used while this popup is open.</summary>
    public virtual bool AllowsPageInput => false;

    internal virtual bool IsActivePopup => IsLive;

    public bool IsPlayingAnimation { get; internal set; }

    public virtual void OnEscape() { }

    /// <inheritdoc/>
    public IPopupAnimation? GetAnimation() => Thing.Find<IPopupAnimation>();

    void IPopupHandler.Show() => Show();

    void IPopupHandler.Hide() => Hide();

    bool IPopupHandler.IsActivePopup() => IsActivePopup;

    /// <summary>Closes this popup as soon as no other popup is opening or closing. Does nothing if it is closed already.</summary>
    /// <param name="answer">Result for the code that opened the popup.</param>
    protected void Close(object? answer = null)
    {
        if (!IsDestroyed) World.GetSingleton<Popups>().CloseAfterChange(this, answer).Forget();
    }

    /// <inheritdoc/>
    public int GetSortingOrder() => SortGroups.Select(part => part.Group.Order).Append(0).Max();

    public void AddSortingOrder(int value)
    {
        foreach (var (group, order) in SortGroups) group.Order = order + value;
    }

    public void ResetSortingOrder() => AddSortingOrder(0);

    // Only outermost groups need a new sorting order, because inner groups move with them.
    private bool IsOutermost(SortGroup group) =>
        group.IgnoresParentGroup || group.Thing == Thing || group.Thing.Parent?.FindAbove<SortGroup>() is null;

    internal override void WillEnter(object? param)
    {
        base.WillEnter(param);
        PopupEvent.PublishOnWillEnter();
        ScreenTracker.Current.Enter(this);
    }

    internal override void DidEnter(object? param)
    {
        base.DidEnter(param);
        PopupEvent.PublishOnDidEnter();
    }

    internal override void WillLeave()
    {
        ScreenTracker.Current.Leave(this);
        base.WillLeave();
        PopupEvent.PublishOnWillLeave();
    }

    internal override void DidLeave()
    {
        base.DidLeave();
        PopupEvent.PublishOnDidLeave();
    }
}
