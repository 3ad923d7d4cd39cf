namespace Dovudaz;

/// <summary>Takes on the colour of the hit that breaks it and leaves a piece of that colour behind.</summary>
public class AbsorbPiece(int durability, EntityIndex absorbedColorEntityIndex)
    : DurableEntity<DurabilityParameter>(EntityIndex.ABSORB_PIECE, Layer.PIECE, new() { Durability = durability },
        Nature.MovableBlocker, HitTypes.MatchOrRainbow)
{
    /// <summary>What it leaves behind.</summary>
    public EntityIndex AbsorbedColorEntityIndex => absorbedColorEntityIndex;

    /// <summary>A level may ask for pieces that only come out of these.</summary>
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

        var result = WearDown();
        if (!result.Destroyed || color == ColorIndex.NO_COLOR || color == ColorIndex.NONE) return result;
        if (controller.CreateEntity(AbsorbedColorEntityIndex) is not { } left) return result;

        if (left is IColor colored) colored.Color = color;
        Ability = new CreateEntityAbilityWithDelay(left);
        return result;
    }
}

/// <summary>Matches like a normal piece and counts for goals of its own.</summary>
public class AbsorbedColorPiece(ColorIndex color)
    : ColoredPiece<ColorParameter>(EntityIndex.ABSORBED_COLOR_PIECE, new() { Color = color })
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity.Index == Index && missionEntity is IColor mission && this.HasColorOf(mission);
}
