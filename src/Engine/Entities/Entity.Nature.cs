namespace Dovudaz;

public abstract partial class Entity
{
    public Nature Nature => (_rules & Nature.Changes) == 0 ? _rules : NatureNow(_rules);

    public bool CanMove() => Has(Nature.CanMove);
    public bool PreventMove() => Has(Nature.PreventMove);
    public bool PreventSwap() => Has(Nature.PreventSwap);
    public bool CanMoveOnConveyor() => Has(Nature.CanMoveOnConveyor);
    public bool PreventMoveOnConveyor() => Has(Nature.PreventMoveOnConveyor);
    public bool PreventBossMove() => Has(Nature.PreventBossMove);
    public bool PreventClimberChange() => Has(Nature.PreventClimberChange);
    public bool CanShuffle() => Has(Nature.CanShuffle);
    public bool PreventShuffle() => Has(Nature.PreventShuffle);
    public bool CanPassThrough() => Has(Nature.CanPassThrough);

    public bool CanMatch() => Has(Nature.CanMatch);
    public bool PreventMatch() => Has(Nature.PreventMatch);
    public bool PreventMerge() => Has(Nature.PreventMerge);
    public bool HasSingleTouchActivation() => Has(Nature.HasSingleTouchActivation);
    public bool PreventSingleTouch() => Has(Nature.PreventSingleTouch);

    public bool PreventSplashHit() => Has(Nature.PreventSplashHit);
    public bool PreventSendSplashHit() => Has(Nature.PreventSendSplashHit);
    public bool CanDestroy() => !Has(Nature.CannotDestroy);

    public bool CanPlacePiece() => !Has(Nature.RefusePiece);
    public bool IsExcludePiece() => Has(Nature.IsExcludePiece);
    public bool IsCreator() => Has(Nature.IsCreator);
    public bool CanGrow() => Has(Nature.CanGrow);
    public bool PreventGrow() => Has(Nature.PreventGrow);
    public bool CanPropagate() => Has(Nature.CanPropagate);
    public bool PreventPropagate() => Has(Nature.PreventPropagate);
    public bool PreventSpread() => Has(Nature.PreventSpread);
    public bool CanBeHidden() => Layer >= Layer.PIECE && !Has(Nature.CannotBeHidden);

    public bool CanSplashHitByHitType(HitType hitType) => ((int)SplashedBy >> (int)hitType & 1) != 0;

    /// <summary>Splash hits that harm the entity.</summary>
    protected virtual HitTypes SplashedBy => _splashedBy;

    protected static HitTypes SplashesOf(Entity other) => other.SplashedBy;

    /// <summary>
    /// Returns the rules for the entity's current state. Called every time the rules are needed, but only for kinds with
    /// <see cref="Nature.Changes"/>.
    /// </summary>
    protected virtual Nature NatureNow(Nature rules) => rules;

    private bool Has(Nature rule) => (Nature & rule) != 0;
}
