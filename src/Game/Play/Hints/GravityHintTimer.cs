namespace Custom;

/// <summary>Shows where pieces fall on boards where that is not plainly down: at first, and then now and again.</summary>
internal sealed class GravityHintTimer(CustomPlayGameView view) : IHintTimer
{
    private const float HINT_DELAY_SECOND = 10;
    private const float CREATE_EFFECT_DELAY = 0.05f; // from arrow to arrow of a line
    private const float WaitGravityArrow = 0.3f; // from an arrow to the nudge of its tile

    private readonly bool _isNeeded = !view.Controller.Tiles.TrueForAll(tile => tile.DropDirections is [Direction.DOWN]);
    private float _elapsedTime = HINT_DELAY_SECOND;

    public void UpdateTimer()
    {
        if (!_isNeeded) return;
        _elapsedTime += view.World.Clock.Delta;
        if (_elapsedTime <= HINT_DELAY_SECOND) return;
        _elapsedTime = 0;
        foreach (var (tile, before, place) in FallLines(view.Controller.Tiles, view.CanSee)) ShowArrow(tile, before, place * CREATE_EFFECT_DELAY).Forget();
    }

    public void Reset() => _elapsedTime = 0;

    /// <summary>
    /// The tiles below each creator, with the one before and the place in the line. Where lines meet, or run in a circle,
    /// each tile comes once.
    /// </summary>
    public static IEnumerable<(Tile Tile, Tile Before, int Place)> FallLines(IReadOnlyList<Tile> tiles, Func<Tile, bool> isShown)
    {
        HashSet<Tile> visited = [];
        foreach (var creator in tiles)
        {
            if (!creator.HasCreator()) continue;
            var (before, place) = (creator, 0);
            foreach (var tile in creator.DropDirectionTilesInARow)
            {
                if (!visited.Add(tile)) break;
                if (isShown(tile)) yield return (tile, before, place++);
                before = tile;
            }
        }
    }

    private async Task ShowArrow(Tile tile, Tile before, float delay)
    {
        var whilePlayed = view.Controller.CancellationToken;
        await view.World.Waits.Seconds(delay, whilePlayed);
        if (view.PlayEffect("GravityArrow", tile) is { } arrow)
            arrow.Thing.Angle = tile.DropDirections is [var direction, ..] ? Places.AngleTo(direction) - 90 : 0; // drawn upwards
        await view.World.Waits.Seconds(WaitGravityArrow, whilePlayed);
        tile.DoShockWaveMove(view, before, distanceOffset: 1, strengthMultiplier: 0.5f);
    }
}
