namespace Dovudaz;

public abstract partial class Entity
{
    public Rules Rules => (_rules & Rules.Changes) == 0 ? _rules : RulesNow(_rules);

    public bool CanMove() => Has(Rules.CanMove);
    public bool PreventMove() => Has(Rules.PreventMove);
    public bool PreventSwap() => Has(Rules.PreventSwap);
    public bool CanMoveOnConveyor() => Has(Rules.CanMoveOnConveyor);
    public bool PreventMoveOnConveyor() => Has(Rules.PreventMoveOnConveyor);
    public bool PreventBossMove() => Has(Rules.PreventBossMove);
    public bool PreventClimberChange() => Has(Rules.PreventClimberChange);
    public bool CanShuffle() => Has(Rules.CanShuffle);
    public bool PreventShuffle() => Has(Rules.PreventShuffle);
    public bool CanPassThrough() => Has(Rules.CanPassThrough);

    public bool CanMatch() => Has(Rules.CanMatch);
    public bool PreventMatch() => Has(Rules.PreventMatch);
    public bool PreventMerge() => Has(Rules.PreventMerge);
    public bool HasSingleTouchActivation() => Has(Rules.HasSingleTouchActivation);
    public bool PreventSingleTouch() => Has(Rules.PreventSingleTouch);

    public bool PreventSplashHit() => Has(Rules.PreventSplashHit);
    public bool PreventSendSplashHit() => Has(Rules.PreventSendSplashHit);
    public bool CanDestroy() => !Has(Rules.CannotDestroy);

    public bool CanPlacePiece() => !Has(Rules.RefusePiece);
    public bool IsExcludePiece() => Has(Rules.IsExcludePiece);
    public bool IsCreator() => Has(Rules.IsCreator);
    public bool CanGrow() => Has(Rules.CanGrow);
    public bool PreventGrow() => Has(Rules.PreventGrow);
    public bool CanPropagate() => Has(Rules.CanPropagate);
    public bool PreventPropagate() => Has(Rules.PreventPropagate);
    public bool PreventSpread() => Has(Rules.PreventSpread);
    public bool CanBeHidden() => Layer >= Layer.PIECE && !Has(Rules.CannotBeHidden);

    public bool CanSplashHitByHitType(HitType hitType) => ((int)SplashedBy >> (int)hitType & 1) != 0;

    /// <summary>The splashes that harm it.</summary>
    protected virtual HitTypes SplashedBy => _splashedBy;

    protected static HitTypes SplashesOf(Entity other) => other.SplashedBy;

    /// <summary>
    /// The rules of a kind whose answers depend on its state, worked out each time it is asked. Only kinds with
    /// <see cref="Rules.Changes"/> are asked.
    /// </summary>
    protected virtual Rules RulesNow(Rules rules) => rules;

    private bool Has(Rules rule) => (Rules & rule) != 0;
}
