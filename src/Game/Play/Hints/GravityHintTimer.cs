namespace Custom;

/// <summary>Shows the paths of falling pieces on boards where not everything falls straight down. Starts immediately and repeats.</summary>
internal sealed class GravityHintTimer(CustomPlayGameView view) : IHintTimer
{
    private const float HINT_DELAY_SECOND = 10;
    private const float CREATE_EFFECT_DELAY = 0.05f; // delay between two arrows of a path
    private const float WaitGravityArrow = 0.3f; // delay between an arrow and the shake of its tile

    private readonly bool _isNeeded = !view.Controller.Tiles.TrueForAll(tile => tile.DropDirections is [Direction.DOWN]);
    private float _elapsedTime = HINT_DELAY_SECOND;

    public void UpdateTimer()
    {
        if (!_isNeeded) return;
        _elapsedTime += view.World.Clock.Delta;
        if (_elapsedTime <= HINT_DELAY_SECOND) return;
        _elapsedTime = 0;
        foreach (var (tile, previous, index) in FallLines(view.Controller.Tiles, view.CanSee))
            ShowArrow(tile, previous, index * CREATE_EFFECT_DELAY).Forget();
    }

    public void Reset() => _elapsedTime = 0;

    /// <summary>
    /// Lists the tiles on the paths of falling pieces. Each path starts at a tile that creates pieces. "Previous" is the tile before
    /// on the path, and "Index" the position on it. Where paths meet or run in a circle, each tile is listed once.
    /// </summary>
    public static IEnumerable<(Tile Tile, Tile Previous, int Index)> FallLines(IReadOnlyList<Tile> tiles, Func<Tile, bool> isShown)
    {
        HashSet<Tile> visited = [];
        foreach (var creator in tiles)
        {
            if (!creator.HasCreator()) continue;
            var (previous, index) = (creator, 0);
            foreach (var tile in creator.DropDirectionTilesInARow)
            {
                if (!visited.Add(tile)) break;
                if (isShown(tile)) yield return (tile, previous, index++);
                previous = tile;
            }
        }
    }

    private async Task ShowArrow(Tile tile, Tile previous, float delay)
    {
        var whilePlayed = view.Controller.CancellationToken;
        await view.World.Waits.Seconds(delay, whilePlayed);
        if (view.PlayEffect("GravityArrow", tile) is { } arrow)
            arrow.Thing.Angle = tile.DropDirections is [var direction, ..] ? Placements.AngleTo(direction) - 90 : 0; // -90, because the picture points up
        await view.World.Waits.Seconds(WaitGravityArrow, whilePlayed);
        tile.DoShockWaveMove(view, previous, distanceOffset: 1, strengthMultiplier: 0.5f);
    }
}
