namespace Custom;

/// <summary>Animations of abilities. They also decide when each tile is hit.</summary>
public static class AbilityHandlers
{
    private const float SecondsPerTile = 0.06f; // time in which the rays of abilities without an animation reach the next tile

    // Animations by the exact class of the ability. Classes derived from it have their own animation or none.
    private static readonly Dictionary<Type, Func<Blast, Task>> All = new()
    {
        [typeof(RemoveLineWithSpreadAbility)] = LineBlasts.ShowLine,
        [typeof(RemoveLineAbility)] = LineBlasts.ShowLineBooster,
        [typeof(RemoveCrossWithSpreadAbility)] = LineBlasts.ShowCross,
        [typeof(RemoveWideCrossWithSpreadAbility)] = LineBlasts.ShowWideCross,

        [typeof(RemoveDiagonalCrossAbility)] = DiagonalBlasts.ShowCross,
        [typeof(RemoveLineAndDiagonalCrossAbility)] = DiagonalBlasts.ShowCrossAndLines,
        [typeof(RemoveWideDiagonalCrossAbility)] = DiagonalBlasts.ShowWideCross,

        [typeof(RemoveRhombusBombWithSpreadAbility)] = RoundBlasts.ShowBomb,
        [typeof(CustomHitAllAbility)] = RoundBlasts.ShowHitAll,

        [typeof(CustomHitSameColorAbility)] = ColorBlasts.ShowJam,
        [typeof(RainbowByMergeAbility)] = blast => new RainbowBeams(blast, blast.Targets[1]).Hit(),
        [typeof(RainbowRandomAbility)] = blast => new RainbowBeams(blast, blast.Origin).Hit(),
        [typeof(RainbowLineAbility)] = Convert,
        [typeof(RainbowBombAbility)] = Convert,
        [typeof(RainbowCrossAbility)] = Convert,
        [typeof(RainbowFlyAwayAbility)] = Convert,

        [typeof(DirectionClearAbility)] = DriveOver,
    };

    public static Task Show(Blast blast)
    {
        if (blast is { Targets.Length: > 0, Tiles.Length: > 0 })
        {
            if (All.TryGetValue(blast.Ability.GetType(), out var show)) return show(blast);
            if (blast.Ability is RemoveDiagonalCrossAbility or RemoveCrossWithSpreadAbility)
                return Task.WhenAll(Array.ConvertAll(blast.Tiles, Reach));
        }

        blast.ReportAll();
        return Task.CompletedTask;

        async Task Reach(Tile tile)
        {
            await blast.Delay(SecondsPerTile * (blast.Origin.DistanceTo(tile) + 1));
            blast.Report(tile);
        }
    }

    private static Task Convert(Blast blast) => new RainbowBeams(blast, blast.Origin).Convert();

    private static Task DriveOver(Blast blast)
    {
        if (blast.View.GetTileView(blast.Origin)?.GetEntityView(Layer.PIECE) is JuiceCarView car)
            return car.ClearWay(blast.View, blast.Origin, blast.Tiles, blast.Report);
        blast.ReportAll();
        return Task.CompletedTask;
    }
}
