namespace Dovudaz;

/// <summary>
/// The pieces of one color around a tile and, if they form a shape, the match. Objects are pooled: if a match isn't executed,
/// return it with <see cref="Abandon"/>.
/// </summary>
public sealed class MatchInteraction : IInteraction, IPoolable
{
    private const int MaxRunLength = 99;

    [ThreadStatic]
    private static MatchConditionDataPool? _pool;

    private readonly Tile[][] _runs = [.. Enumerable.Range(0, 8).Select(_ => Array.Empty<Tile>())];
    private readonly int[] _lengths = new int[8];
    private readonly List<Tile> _matchedTiles = [];
    private MatchCondition? _condition;
    private Tile? _swappedWith;
    private int _pendingReleases;

    private MatchInteraction()
    {
    }

    public PoolState State { get; set; }

    /// <summary>Center of the match, where the special piece appears.</summary>
    public Tile SelectedTile { get; private set; } = null!;

    /// <summary>The piece on the selected tile when this object was created.</summary>
    public Entity? SelectedPiece { get; private set; }

    /// <summary>The matched shape; null if there is no match.</summary>
    public MatchCondition? MatchCondition
    {
        get => _condition;
        set
        {
            _condition = value;
            _matchedTiles.Clear();
            value?.AddMatchedTiles(this, _matchedTiles);
        }
    }

    /// <summary>The match was made by the player, not by falling pieces.</summary>
    public bool ByInput { get; private set; }

    /// <summary>A line of pieces ends at a locked tile, so the match may still grow.</summary>
    public bool Temporary { get; private set; }

    /// <summary>The matched tiles without the center, in the order of the hits.</summary>
    public IReadOnlyList<Tile> MatchedTiles => _matchedTiles;

    public int Priority => (MatchCondition?.GetHintPriority() ?? 0) + _matchedTiles.Count;

    public Tile[] InputTiles => _swappedWith is null ? [SelectedTile] : [SelectedTile, _swappedWith];

    public Tile[] TargetTiles => [.. _matchedTiles];

    /// <summary>The pieces with the selected piece's color in one direction, nearest first.</summary>
    public ReadOnlySpan<Tile> this[Direction direction] => _runs[(int)direction].AsSpan(0, _lengths[(int)direction]);

    /// <param name="swappedWith">The tile that the player swaps with this one; null without a swap.</param>
    public static MatchInteraction CreateDefault(bool byInput, Tile tile, Tile? swappedWith = null)
    {
        var match = (_pool ??= new()).Get();
        match.ByInput = byInput;
        match.SelectedTile = tile;
        match.SelectedPiece = tile.Piece;
        match._swappedWith = swappedWith;
        match._pendingReleases = 2;
        return match;
    }

    /// <summary>Adds the matches at the two swapped tiles, the first tile's match first. The tiles must already be swapped.</summary>
    public static void Generate(IPlayGameController controller, Tile a, Tile b, List<IInteraction> found)
    {
        var strategy = controller.Initializer.InteractionStrategy;
        foreach (var (tile, other) in (ReadOnlySpan<(Tile, Tile)>)[(a, b), (b, a)])
        {
            if (!strategy.MayMatch(controller, tile, byInput: true)) continue;

            var match = strategy.CreateMatchData(controller, tile, byInput: true, other);
            if (match.MatchCondition is null) match.Abandon();
            else found.Add(match);
        }
    }

    /// <summary>Finds the pieces with the selected piece's color: lines in the straight directions, single tiles in the diagonal ones.</summary>
    public void FindRuns(IPlayGameController controller)
    {
        var color = SelectedPiece?.GetColor() ?? ColorIndex.NONE;
        if (color == ColorIndex.NONE || color == ColorIndex.NO_COLOR) return;

        for (var direction = Direction.DOWN; direction < Direction.LENGTH; direction++)
            GetMatchTiles(controller, color, direction, direction.IsStraight() ? MaxRunLength : 1);
    }

    private void GetMatchTiles(IPlayGameController controller, ColorIndex color, Direction direction, int length)
    {
        for (var tile = SelectedTile.Next(direction); length > 0 && tile is not null; tile = tile.Next(direction), length--)
        {
            if (tile.Piece is not { MatchState: MatchState.READY } piece || piece.GetColor() != color) return;
            if (!controller.IsInsideCurrentCamera(tile)) return;
            if (!ByInput && tile.IsLocked())
            {
                Temporary = true;
                return;
            }

            if (!tile.CanMatch()) return;

            ref var run = ref _runs[(int)direction];
            ref var count = ref _lengths[(int)direction];
            if (count == run.Length) Array.Resize(ref run, Math.Max(4, count * 2));
            run[count++] = tile;
        }
    }

    /// <summary>Uses the first shape of the game that fits.</summary>
    public void ApplyMatchCondition(IPlayGameController controller)
    {
        foreach (var condition in controller.MatchConditions)
        {
            if (!condition.CanMatch(this)) continue;

            MatchCondition = condition;
            return;
        }
    }

    public void PreExecute(IPlayGameController controller)
    {
        SelectedTile.Lock();
        foreach (var tile in _matchedTiles) tile.Lock();
    }

    public void Execute(IPlayGameController controller, int combo) => Match(controller, combo).Forget();

    public void PostExecute(IPlayGameController controller)
    {
        SelectedTile.Unlock();
        foreach (var tile in _matchedTiles) tile.Unlock();
        Release();
    }

    public void Abandon()
    {
        for (var direction = 0; direction < _runs.Length; direction++)
        {
            if (_lengths[direction] == 0) continue;

            Array.Clear(_runs[direction], 0, _lengths[direction]);
            _lengths[direction] = 0;
        }

        SelectedTile = null!;
        SelectedPiece = null;
        _swappedWith = null;
        Temporary = false;
        MatchCondition = null;
        (_pool ??= new()).Abandon(this);
    }

    public override string ToString() => $"(MatchConditionData: {MatchCondition}, tile: {SelectedTile})";

    private async Task Match(IPlayGameController controller, int combo)
    {
        controller.View?.OnMatch(SelectedTile, [.. _matchedTiles]);
        controller.AddMatchScore(this, combo, ScorePieces());
        await new MatchAbility(this).Run(controller, []);
        Release();
    }

    // The score of the match includes its pieces, so their destruction must not add it again.
    private int ScorePieces()
    {
        var score = Score(SelectedTile.Piece);
        foreach (var tile in _matchedTiles) score += Score(tile.Piece);
        return score;
    }

    private static int Score(Entity? piece)
    {
        if (piece is null) return 0;

        piece.DidCalculatedScore = true;
        return piece.DestroyScore;
    }

    // Called once when the match has ended and once when its tiles are unlocked, in either order. The second call returns the
    // object to the pool.
    private void Release()
    {
        if (--_pendingReleases == 0) Abandon();
    }

    private sealed class MatchConditionDataPool : Pool<MatchInteraction>
    {
        protected override MatchInteraction Create() => new();
    }
}
