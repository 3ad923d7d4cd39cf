namespace Dovudaz;

/// <summary>An obstacle that throws an entity onto the board with every hit, as long as a mission needs more of them than there are.</summary>
public class MissionEntitySpreader(Entity entity) : Piece<EntityParameter>(EntityIndex.MISSION_ENTITY_SPREADER,
    new() { Entity = entity }, Spreaders.Rules, HitTypes.MatchOrRainbow)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.NONE;

        if (Parameter.Entity is { } thrown && CanSpreadable(controller, thrown)) Spread(controller, parentTile, hitAbility, thrown.CloneInGame(controller));
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    private static bool CanSpreadable(IPlayGameController controller, Entity thrown) =>
        controller.Missions.Find(mission => mission?.MissionEntity.CompareTo(thrown) == 0)?.CountMissing(controller) > 0;

    private static void Spread(IPlayGameController controller, Tile tile, Ability? hitAbility, Entity thrown)
    {
        var ignored = Spreaders.GetMatchTiles(hitAbility);
        ignored.AddRange(controller.PlayingTiles.FindAll(other => other.Piece?.Index == thrown.Index));
        tile.Throw(controller, new SpreadPieceNearbyAbility(1, thrown, ignored, Spreaders.TimeOut)).Forget();
    }
}
