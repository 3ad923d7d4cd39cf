namespace Dovudaz;

/// <summary>A blocker that takes on the color of the hit that destroys it, and leaves a piece of that color.</summary>
public class AbsorbPiece(int durability, EntityIndex absorbedColorEntityIndex)
    : DurableEntity<DurabilityParameter>(EntityIndex.ABSORB_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.MovableBlocker, HitTypes.MatchOrRainbow)
{
    /// <summary>Kind of the piece that is left on the tile.</summary>
    public EntityIndex AbsorbedColorEntityIndex => absorbedColorEntityIndex;

    /// <summary>Also counts when a mission's number of absorbed color pieces is calculated, because only absorb pieces leave them.</summary>
    public override bool IsAchievableMission(Tile? tile, Entity missionEntity) =>
        missionEntity.Index == EntityIndex.ABSORBED_COLOR_PIECE || base.IsAchievableMission(tile, missionEntity);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        Absorb(controller, hitAbility is IColor colored ? colored.Color : ColorIndex.NO_COLOR);

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) && hitEntity is IColor colored ? Absorb(controller, colored.Color) : HitResult.NONE;

    protected HitResult Absorb(IPlayGameController controller, ColorIndex color)
    {
        if (MatchState != MatchState.READY) return HitResult.PREVENT;

        var result = TakeDamage();
        if (!result.Destroyed || color == ColorIndex.NO_COLOR || color == ColorIndex.NONE) return result;
        if (controller.CreateEntity(AbsorbedColorEntityIndex) is not { } piece) return result;

        if (piece is IColor colored) colored.Color = color;
        Ability = new CreateEntityAbilityWithDelay(piece);
        return result;
    }
}

/// <summary>The colored piece left by an <see cref="AbsorbPiece"/>. It matches like a normal piece, but counts only for missions of its own kind.</summary>
public class AbsorbedColorPiece(ColorIndex color)
    : ColoredPiece<ColorParameter>(EntityIndex.ABSORBED_COLOR_PIECE, new() { Color = color })
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity.Index == Index && missionEntity is IColor mission && this.HasColorOf(mission);
}
