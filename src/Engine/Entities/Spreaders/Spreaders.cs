namespace Dovudaz;

/// <summary>What all spreaders have in common.</summary>
internal static class Spreaders
{
    /// <summary>Seconds for which a throw waits for room.</summary>
    public const float TimeOut = 3;

    public const Nature Nature = Dovudaz.Nature.FixedBlocker | Dovudaz.Nature.PreventSwap | Dovudaz.Nature.CannotDestroy;

    /// <summary>The pieces of a match go in this moment; nothing is thrown there.</summary>
    public static List<Tile> GetMatchTiles(Ability? hitAbility) =>
        hitAbility is MatchAbility { MatchInteraction: var match } ? [match.SelectedTile, .. match.MatchedTiles] : [];

    /// <summary>Throws while the hit goes on. The board does not come to rest before the throw has ended.</summary>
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

    /// <summary>How many more of its entities a goal needs than already lie on the board.</summary>
    public static int CountMissing(this Mission mission, IPlayGameController controller) =>
        mission.GetRemainCount(controller) - controller.GetEntityCountOfMission(mission.MissionEntity);
}
