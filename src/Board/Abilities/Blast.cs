namespace Custom;

/// <summary>Running ability, with the tiles that it hits.</summary>
/// <param name="Targets">Tile of the ability. After a merge, followed by the tiles of both pieces.</param>
/// <param name="Tiles">All tiles that are hit, in the order of the ability. For a juice car, this is its path.</param>
/// <param name="Report">Lets the game apply the ability to a tile.</param>
public sealed record Blast(PlayGameView View, Ability Ability, Tile[] Targets, Tile[] Tiles, Action<Tile> Report)
{
    private const float MergedSeconds = 0.35f;
    private const float BetweenSounds = 0.12f; // seconds for which a sound isn't played again, so that simultaneous blasts share it

    private readonly CancellationToken _whilePlayed = View.Controller.CancellationToken;

    public Tile Origin => Targets[0];

    /// <summary>Waits for a number of seconds. The task is canceled if the level ends earlier.</summary>
    public Task Delay(float seconds) => View.World.Waits.Seconds(seconds, _whilePlayed);

    public void PlaySound(string name) => View.World.Sounds.Play(name, minInterval: BetweenSounds);

    /// <summary>Returns the distance in board units at which a ray leaves the last visible tile that is hit. 0 if the ray meets none.</summary>
    /// <param name="from">Start of the ray, measured from the center of the origin.</param>
    /// <param name="direction">Direction of the ray, as a unit vector.</param>
    public float ReachOf(Vector2 from, Vector2 direction)
    {
        direction += new Vector2(1e-5f); // avoids a division by 0 for rays along an axis
        var half = View.TileSize / 2 / Vector2.Abs(direction);
        var reach = 0f;
        foreach (var tile in Tiles.Where(View.CanSee))
        {
            var middle = (View.GetTilePosition(tile) - View.GetTilePosition(Origin) - from) / direction;
            var (enters, leaves) = (middle - half, middle + half); // where the ray crosses the tile's edges, for each axis
            if (Math.Max(enters.X, enters.Y) < Math.Min(leaves.X, leaves.Y)) reach = Math.Max(reach, Math.Min(leaves.X, leaves.Y));
        }

        return reach;
    }

    /// <summary>Speed at which tiles are hit in this direction, in board units per second.</summary>
    public float SpeedTowards(Vector2 direction) => 1 / CustomTileExtension.SecondsPerTile / Vector2.Dot(Vector2.Abs(direction), Vector2.One / View.TileSize);

    /// <summary>Spreads the blast from its origin, and reports each tile when the blast reaches it.</summary>
    /// <param name="pushNeighbors">Called just before a tile is hit.</param>
    /// <param name="delayOf">Returns the additional delay of a tile in seconds.</param>
    public Task RunOutwards(Action<Tile>? pushNeighbors = null, Func<Tile, float>? delayOf = null)
    {
        return Task.WhenAll(Array.ConvertAll(Tiles, Reach));

        async Task Reach(Tile tile)
        {
            if (delayOf is not null) await Delay(delayOf(tile));
            await tile.DelayFromDistance(Origin, _whilePlayed);
            pushNeighbors?.Invoke(tile);
            Report(tile);
        }
    }

    public void ReportAll()
    {
        foreach (var tile in Tiles) Report(tile);
    }

    /// <summary>Pushes the pieces on neighboring tiles away from a tile for a moment.</summary>
    public void Push(Tile from, params ReadOnlySpan<Tile?> neighbors)
    {
        foreach (var neighbor in neighbors) neighbor?.DoShockWaveMove(View, from);
    }

    /// <summary>Pushes the pieces next to a tile away for a moment, on both sides of a line through this tile.</summary>
    public void PushAside(Tile tile, LineDirection line)
    {
        if (line == LineDirection.HORIZONTAL) Push(tile, tile.Up, tile.Down);
        else if (line == LineDirection.VERTICAL) Push(tile, tile.Right, tile.Left);
    }

    /// <summary>Plays an effect in the center of a tile.</summary>
    public EffectHandler? PlayEffect(string name, Tile tile, Vector2 offset = default, float angle = 0)
    {
        var effect = EffectHandler.CreateEffect(name, View.CameraOffset, View.GetTilePosition(tile) + offset);
        if (effect is not null) effect.Thing.Angle = angle;
        return effect;
    }

    /// <summary>After a merge, keeps the emptied tile free of falling pieces for a moment.</summary>
    public async Task HoldMergedTile()
    {
        if (Targets is not [var center, var first, var second, ..]) return;
        var emptied = first == center ? second : first;
        emptied.LockDrop(); // locks the tile only for falling pieces; a full lock would also protect it from the blast
        try
        {
            await Delay(MergedSeconds);
        }
        finally
        {
            emptied.UnlockDrop();
        }
    }

    public void ShakeBoard() => View.ShakeBoard();

    public void ShakeBoardAndUI() => View.ShakeBoardAndUI();
}
