namespace Dovudaz;

public abstract partial class Entity
{
    public EntityRules Rules => (_rules & EntityRules.HasChangingRules) == 0 ? _rules : GetCurrentRules(_rules);

    public bool CanMove() => Has(EntityRules.CanMove);
    public bool PreventMove() => Has(EntityRules.PreventMove);
    public bool PreventSwap() => Has(EntityRules.PreventSwap);
    public bool CanMoveOnConveyor() => Has(EntityRules.CanMoveOnConveyor);
    public bool PreventMoveOnConveyor() => Has(EntityRules.PreventMoveOnConveyor);
    public bool PreventBossMove() => Has(EntityRules.PreventBossMove);
    public bool PreventClimberChange() => Has(EntityRules.PreventClimberChange);
    public bool CanShuffle() => Has(EntityRules.CanShuffle);
    public bool PreventShuffle() => Has(EntityRules.PreventShuffle);
    public bool CanPassThrough() => Has(EntityRules.CanPassThrough);

    public bool CanMatch() => Has(EntityRules.CanMatch);
    public bool PreventMatch() => Has(EntityRules.PreventMatch);
    public bool PreventMerge() => Has(EntityRules.PreventMerge);
    public bool HasSingleTouchActivation() => Has(EntityRules.HasSingleTouchActivation);
    public bool PreventSingleTouch() => Has(EntityRules.PreventSingleTouch);

    public bool PreventSplashHit() => Has(EntityRules.PreventSplashHit);
    public bool PreventSendSplashHit() => Has(EntityRules.PreventSendSplashHit);
    public bool CanDestroy() => !Has(EntityRules.CannotDestroy);

    public bool CanPlacePiece() => !Has(EntityRules.RefusePiece);
    public bool IsExcludePiece() => Has(EntityRules.IsExcludePiece);
    public bool IsCreator() => Has(EntityRules.IsCreator);
    public bool CanGrow() => Has(EntityRules.CanGrow);
    public bool PreventGrow() => Has(EntityRules.PreventGrow);
    public bool CanPropagate() => Has(EntityRules.CanPropagate);
    public bool PreventPropagate() => Has(EntityRules.PreventPropagate);
    public bool PreventSpread() => Has(EntityRules.PreventSpread);
    public bool CanBeHidden() => Layer >= Layer.PIECE && !Has(EntityRules.CannotBeHidden);

    public bool CanSplashHitByHitType(HitType hitType) => ((int)SplashedBy >> (int)hitType & 1) != 0;

    /// <summary>Types of hits on neighboring tiles that also harm this entity.</summary>
    protected virtual HitTypes SplashedBy => _splashedBy;

    protected static HitTypes SplashesOf(Entity other) => other.SplashedBy;

    /// <summary>
    /// Returns the rules for the entity's current state. Called every time the rules are needed, but only for kinds with
    /// <see cref="EntityRules.HasChangingRules"/>.
    /// </summary>
    protected virtual EntityRules GetCurrentRules(EntityRules rules) => rules;

    private bool Has(EntityRules rule) => (Rules & rule) != 0;
}
