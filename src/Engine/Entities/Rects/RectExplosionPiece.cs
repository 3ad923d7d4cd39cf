namespace Dovudaz;

/// <summary>A large piece that runs an ability when its durability is used up.</summary>
public abstract class RectExplosionPiece(EntityIndex index, int durability, int durabilityMax, int width, int height)
    : EntityWithRect<DurabilityAndRectParameter>(index, Layer.PIECE, new() { Durability = durability, Width = width, Height = height },
        EntityRules.FixedBlocker | EntityRules.PreventSwap, HitTypes.MatchOrRainbow), IDurability
{
    /// <summary>Number of marks in the image that show the durability. Doesn't limit the durability.</summary>
    public int DurabilityMax => durabilityMax;

    public int Durability
    {
        get => Parameter.Durability;
        set => Parameter.Durability = value;
    }

    protected HitResult TakeDamage()
    {
        if (Durability < 1) return HitResult.NONE;

        Durability--;
        return new(Changed: true, Destroyed: Durability < 1, PreventHit: true);
    }
}

/// <summary>A large box that hits the whole board when it is destroyed.</summary>
public class HitAllPiece : RectExplosionPiece
{
    public HitAllPiece(int durability, int durabilityMax, int width, int height)
        : base(EntityIndex.HIT_ALL_PIECE, durability, durabilityMax, width, height) => Ability = new HitAllAbility();

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.PREVENT;

        if (Durability > 0) AddResistanceFromAbility(controller, hitAbility);
        return TakeDamage();
    }
}

/// <summary>A large box that hits the tiles around it twice when it is destroyed. Every adjacent piece of a match counts as a hit.</summary>
public class SpinHitPiece(int durability, int durabilityMax, int width, int height)
    : RectExplosionPiece(EntityIndex.SPIN_HIT_PIECE, durability, durabilityMax, width, height)
{
    private const int ExplosionRange = 2;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY && !(hitAbility is MatchAbility && MatchState == MatchState.HIT)) return HitResult.NONE;

        if (Durability > 0) AddResistanceFromAbility(controller, hitAbility);
        var result = TakeDamage();
        if (result.Destroyed) Ability = new MultiAbility(Surroundings(), Surroundings());
        return result;
    }

    protected override bool PreventMultiHitByAbility(Ability? hitAbility) => hitAbility is not MatchAbility;

    private RemoveAroundRectAbility Surroundings() => new(X, Y, Width, Height, ExplosionRange, FindSquareOption.ExcludeCenter);
}
