namespace Custom;

/// <summary>Places the reward for a winning streak on the board before the first move. If there is no room for all pieces, places none.</summary>
public sealed class CheckWinStreakBoosterStep : AfterMatchStep
{
    private int _winStreak;

    /// <param name="winStreak">Number of wins; 0 for no reward.</param>
    public void SetWinStreakReward(int winStreak) => _winStreak = winStreak;

    public override bool IsValidForStep(IPlayGameController controller) => true;

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (_winStreak == 0) return StepResult.FINISHED;
        var info = new WinStreakBoosterInfo(_winStreak, Create(controller));
        _winStreak = 0;
        if (info.CreatedBoosterInfos.Count == 0) return StepResult.FINISHED;
        foreach (var observer in controller.SubjectManager.GetSubject<IWinStreakEvent>()) await observer.OnCreateWinStreakReward(info);
        return StepResult.FINISHED;
    }

    private List<CreateBoosterInfo> Create(IPlayGameController controller)
    {
        var pieces = StartBoosters.GetWinStreakPieces(_winStreak);
        var tiles = controller.PlayingTiles.FindAll(BoosterCreator.CanCreateBooster);
        var created = new List<CreateBoosterInfo>();
        if (tiles.Count < pieces.Length) return created;
        foreach (var piece in pieces)
        {
            var tile = tiles[controller.Random.Next(0, tiles.Count)];
            tiles.Remove(tile);
            var fruit = tile.Piece;
            created.Add(new(tile, CreateBooster(tile, piece), fruit));
        }
        return created;
    }

    private static Entity CreateBooster(Tile tile, Entity piece)
    {
        var entity = StartBoosters.PrepareCopy(piece);
        ((IColor)entity).Color = tile.GetColor();
        tile.AddOrUpdateEntity(entity);
        tile.Checked = true;
        return entity;
    }
}
