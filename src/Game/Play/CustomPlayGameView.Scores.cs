namespace Custom;

// Numbers that rise from the board when the player scores. Scores of the same update are added up if they share a tile, and so
// are all scores of a blast.
public sealed partial class CustomPlayGameView
{
    private readonly List<ScoreGroup> _addedScores = [];
    private ScoreGroup? _blastScore;
    private int _blasts; // number of blasts still running

    public override void OnChangeScore(int score, int addedScore, IReadOnlyList<Tile>? tiles, Entity? entity)
    {
        hud.ShowScore(score);
        if (addedScore > 0 && tiles is { Count: > 0 }) FindScoreGroup(tiles).Add(addedScore, tiles, entity);
    }

    private ScoreGroup FindScoreGroup(IReadOnlyList<Tile> tiles)
    {
        if (_blasts > 0) return _blastScore ??= new();
        if (_addedScores.Find(group => group.Tiles.Overlaps(tiles)) is { } found) return found;
        _addedScores.Add(new());
        return _addedScores[^1];
    }

    private void AnimateAddedScores()
    {
        if (_blasts == 0 && _blastScore is { } sum)
        {
            _addedScores.Add(sum);
            _blastScore = null;
        }

        foreach (var group in _addedScores) Animate(group);
        _addedScores.Clear();
    }

    private void Animate(ScoreGroup group)
    {
        if (!group.Tiles.Any(CanSee)) return;
        var middle = group.Tiles.Aggregate(Vector2.Zero, (sum, tile) => sum + GetTilePosition(tile)) / group.Tiles.Count;
        var effect = EffectHandler.CreateEffect("ScoreEffect", CameraOffset, middle);
        effect?.Thing.FindBelow<ScoreText>()?.Show(group.Score, group.ColorEntity is { } entity ? ScoreColorMatcher.GetScoreColor(entity) : Color.White);
    }

    private async Task GroupScores(Func<Task> blast)
    {
        _blasts++;
        try
        {
            await blast();
        }
        finally
        {
            _blasts--;
        }
    }
}

/// <summary>Scores that are shown as one number.</summary>
internal sealed class ScoreGroup
{
    public HashSet<Tile> Tiles { get; } = [];

    public int Score { get; private set; }

    /// <summary>The scoring piece on the highest layer. It gives the number its color.</summary>
    public Entity? ColorEntity { get; private set; }

    public void Add(int score, IReadOnlyList<Tile> tiles, Entity? entity)
    {
        Tiles.UnionWith(tiles);
        Score += score;
        if (ColorEntity is null || ColorEntity.Layer < entity?.Layer) ColorEntity = entity;
    }
}
