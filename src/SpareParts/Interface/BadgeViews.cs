using Custom;

namespace Utility;

/// <summary>Badge that shows how many of its child badges are on.</summary>
public interface IParentBadge
{
    int CalculateNotiCount();

    void RedrawBadge();
}

/// <summary>Badge that is either on or off.</summary>
public interface ILeafBadge
{
    bool IsBadgeOn { get; }

    /// <summary>Returns the badge that counts this one; null if there is none.</summary>
    IParentBadge? GetParentBadge();
}

public abstract class LeafBadgeView : Trait, ILeafBadge
{
    public abstract bool IsBadgeOn { get; }

    public abstract IParentBadge? GetParentBadge();

    public void SetBadge(bool isOn)
    {
        SetBadgeView(isOn);
        GetParentBadge()?.RedrawBadge();
    }

    protected abstract void SetBadgeView(bool isOn);
}

/// <summary>Base class for parent badges. Draws the badge on the thing that has this trait.</summary>
public abstract class ParentBadgeView : Trait, IParentBadge
{
    private Badge? _badge;

    public abstract int CalculateNotiCount();

    public void RedrawBadge()
    {
        if (_badge is null) Thing.Add(_badge = new(CalculateNotiCount));
        if (_badge.IsLive) _badge.UpdateBadge(); // a hidden badge updates itself when it appears
    }
}
