using Coppermere.Stage;

namespace VelModule.TWPool;

/// <summary>What makes a thing one that can be lent and given back. Views that are pooled derive from it.</summary>
public class Recycler : Trait
{
    public RECYCLE_STATE State { get; internal set; } = RECYCLE_STATE.PREPARED;

    /// <summary>Whether the thing may be lent again; one that is still busy after its return says no.</summary>
    public virtual bool IsRecyclable => !Thing.Active;

    public bool IsPrepared => State == RECYCLE_STATE.PREPARED && IsRecyclable;

    internal ItemPool? Home { get; set; }

    internal int Index { get; set; }

    /// <summary>Called when the thing is given back.</summary>
    public virtual void Release() => Thing.Active = false;

    /// <summary>Called when the thing is lent, at its new place.</summary>
    public virtual void Reset() => Thing.Active = true;

    protected override void OnDestroyed() => Home?.Forget(this);
}
