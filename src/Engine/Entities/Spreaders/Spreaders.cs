namespace Dovudaz;

internal static class Spreaders
{
    /// <summary>Seconds after which entities without a free tile to land on are no longer thrown.</summary>
    public const float TimeOut = 3;

    public const EntityRules Rules = Dovudaz.EntityRules.FixedBlocker | Dovudaz.EntityRules.PreventSwap | Dovudaz.EntityRules.CannotDestroy;

    /// <summary>Tiles of the match that caused the hit. Nothing is thrown there, because their pieces are being destroyed.</summary>
    public static List<Tile> GetMatchTiles(Ability? hitAbility) =>
        hitAbility is MatchAbility { MatchInteraction: var match } ? [match.SelectedTile, .. match.MatchedTiles] : [];

    /// <summary>Runs the throw in parallel with the hit. The board doesn't settle until it has ended.</summary>
    public static async Task Throw(this Tile tile, IPlayGameController controller, Ability ability)
    {
        Tile[] start = [tile];
        if (!ability.CanUseAbility(controller, start)) return;

        tile.LockDrop();
        try
        {
            await ability.Run(controller, start);
        }
        finally
        {
            tile.UnlockDrop();
        }
    }

    /// <summary>How many more entities a mission needs than there are on the board.</summary>
    public static int CountMissing(this Mission mission, IPlayGameController controller) =>
        mission.GetRemainCount(controller) - controller.GetEntityCountOfMission(mission.MissionEntity);
}
