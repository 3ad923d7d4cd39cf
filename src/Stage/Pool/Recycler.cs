using Coppermere.Stage;

namespace VelModule.TWPool;

/// <summary>Lets a thing be pooled. Views that are pooled derive from this class.</summary>
public class Recycler : Trait
{
    public RECYCLE_STATE State { get; internal set; } = RECYCLE_STATE.PREPARED;

    /// <summary>Whether a returned thing can be reused. Override it for things that need more time.</summary>
    public virtual bool IsRecyclable => !Thing.Active;

    public bool IsPrepared => State == RECYCLE_STATE.PREPARED && IsRecyclable;

    internal ItemPool? OwnerPool { get; set; }

    internal int Index { get; set; }

    /// <summary>Called when the thing is returned to the pool.</summary>
    public virtual void Release() => Thing.Active = false;

    /// <summary>Called when the thing is taken from the pool, after it has moved to its new parent.</summary>
    public virtual void Reset() => Thing.Active = true;

    protected override void OnDestroyed() => OwnerPool?.Forget(this);
}
