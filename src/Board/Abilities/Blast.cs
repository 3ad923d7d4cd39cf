namespace Custom;

/// <summary>An ability that goes off on the screen.</summary>
/// <param name="Ability">What goes off.</param>
/// <param name="Targets">Where it does; after a merge, followed by the tiles of the two pieces.</param>
/// <param name="Tiles">All that it reaches, in the order of the board.</param>
/// <param name="Report">Lets the board act on a tile.</param>
public sealed record Blast(PlayGameView View, Ability Ability, Tile[] Targets, Tile[] Tiles, Action<Tile> Report)
{
    private const float MergedSeconds = 0.35f;
    private const float BetweenSounds = 0.12f; // seconds: blasts that go off together are heard as one

    private readonly CancellationToken _whilePlayed = View.Controller.CancellationToken;

    public Tile Origin => Targets[0];

    /// <summary>Ends with the level at the latest.</summary>
    public Task Delay(float seconds) => View.World.Waits.Seconds(seconds, _whilePlayed);

    public void PlaySound(string name) => View.World.Sounds.Play(name, leastInterval: BetweenSounds);

    /// <summary>Board units from a point to where a ray leaves the last tile that is hit and seen; 0 if it meets none.</summary>
    /// <param name="from">From the middle of the origin.</param>
    /// <param name="way">Of length 1.</param>
    public float ReachOf(Vector2 from, Vector2 way)
    {
        way += new Vector2(1e-5f); // never quite along an axis: that would divide by 0
        var half = View.TileSize / 2 / Vector2.Abs(way);
        var reach = 0f;
        foreach (var tile in Tiles.Where(View.CanSee))
        {
            var middle = (View.GetTilePosition(tile) - View.GetTilePosition(Origin) - from) / way;
            var (enters, leaves) = (middle - half, middle + half); // each side's pair of edges
            if (Math.Max(enters.X, enters.Y) < Math.Min(leaves.X, leaves.Y)) reach = Math.Max(reach, Math.Min(leaves.X, leaves.Y));
        }

        return reach;
    }

    /// <summary>Board units a second at which tiles are hit that way.</summary>
    public float SpeedTowards(Vector2 way) => 1 / CustomTileExtension.SecondsPerTile / Vector2.Dot(Vector2.Abs(way), Vector2.One / View.TileSize);

    /// <summary>Runs outwards from the origin and reports each tile when it gets there.</summary>
    /// <param name="pushes">Called for each tile just before: neighbours that it shoves aside.</param>
    /// <param name="delayOf">Seconds by which a tile is late.</param>
    public Task RunOutwards(Action<Tile>? pushes = null, Func<Tile, float>? delayOf = null)
    {
        return Task.WhenAll(Array.ConvertAll(Tiles, Reach));

        async Task Reach(Tile tile)
        {
            if (delayOf is not null) await Delay(delayOf(tile));
            await tile.DelayFromDistance(Origin, _whilePlayed);
            pushes?.Invoke(tile);
            Report(tile);
        }
    }

    public void ReportAll()
    {
        foreach (var tile in Tiles) Report(tile);
    }

    /// <summary>Shoves neighbours of a tile away from it.</summary>
    public void Push(Tile from, params ReadOnlySpan<Tile?> neighbours)
    {
        foreach (var neighbour in neighbours) neighbour?.DoShockWaveMove(View, from);
    }

    /// <summary>Shoves the neighbours on both sides of a line away.</summary>
    public void PushAside(Tile tile, LineDirection line)
    {
        if (line == LineDirection.HORIZONTAL) Push(tile, tile.Up, tile.Down);
        else if (line == LineDirection.VERTICAL) Push(tile, tile.Right, tile.Left);
    }

    /// <summary>Plays an effect in the middle of a tile.</summary>
    public EffectHandler? Draw(string name, Tile tile, Vector2 offset = default, float angle = 0)
    {
        var effect = EffectHandler.CreateEffect(name, View.CameraOffset, View.GetTilePosition(tile) + offset);
        if (effect is not null) effect.Thing.Angle = angle;
        return effect;
    }

    /// <summary>Nothing falls at once into the tile that a merge has left empty.</summary>
    public async Task HoldMergedTile()
    {
        if (Targets is not [var center, var first, var second, ..]) return;
        var left = first == center ? second : first;
        left.LockDrop(); // a full lock would ward off the blast too
        try
        {
            await Delay(MergedSeconds);
        }
        finally
        {
            left.UnlockDrop();
        }
    }

    public void ShakeBoard() => View.ShakeBoard();

    public void ShakeBoardAndUI() => View.ShakeBoardAndUI();
}
