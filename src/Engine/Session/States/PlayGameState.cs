namespace Dovudaz;

/// <summary>What came of a time in the play state.</summary>
/// <param name="StateChanged">Something was executed or fell.</param>
/// <param name="Combo">The frames in which something was executed.</param>
public readonly record struct PlayGameStateResult(bool StateChanged, int Combo);

/// <summary>
/// Executes a move and settles the board: a gravity pass and a search for cascading matches a frame, until nothing moves.
/// </summary>
public class PlayGameState(GameStateIndex index, bool canHandleInput, bool hasSideDrops) : GameState(index)
{
    /// <summary>Entered with this, the state waits for the next frame before it looks at the board.</summary>
    public static readonly object WaitUpdate = "WaitUpdate";

    private const int Never = -1;

    private Gravity _gravity = new(hasSideDrops);
    private List<Tile> _candidates = [];
    private List<Tile> _growing = []; // tiles whose match may still grow
    private long _comboFrame;
    private int _quietSince = Never;
    private bool _isFalling;
    private bool _isArriving; // something was taken in where it lies, and more may follow

    /// <summary>Input is executed while pieces fall.</summary>
    public bool CanHandleInput { get; private set; } = canHandleInput;

    public bool StateChanged { get; set; }

    protected int Combo { get; private set; }

    /// <summary>Creators may make what the level's spawn settings ask for, not only normal pieces.</summary>
    protected virtual bool CanSpawnByGlobalSetting => true;

    public override void OnEnterState(IPlayGameController controller, object? param)
    {
        Initialize();
        if (param is null && controller.Tally.Changes == _quietSince)
        {
            Leave(controller); // nothing has happened since the board was last found at rest
            return;
        }

        foreach (var tile in controller.PlayingTiles) tile.ResetMatchStates();
        switch (param)
        {
            case IInteraction interaction:
                ExecuteInteractionInfo(controller, interaction);
                return;
            case IEnumerable<IInteraction> interactions:
                ExecuteInteractionInfos(controller, interactions);
                return;
            case not null:
                return;
        }

        DropAndMatch(controller);
        if (!IsSettled(controller)) return;

        if (!StateChanged) _quietSince = controller.Tally.Changes;
        Leave(controller);
    }

    public override void Update(IPlayGameController controller)
    {
        if (IsSettled(controller)) Leave(controller);
        else DropAndMatch(controller);
    }

    public override void HandleUserInput(IPlayGameController controller, Tile[] tiles)
    {
        if (CanHandleInput) Interact(controller, tiles).Forget();
    }

    public override GameState CloneFor(IPlayGameController copy)
    {
        var clone = (PlayGameState)base.CloneFor(copy);
        clone._gravity = _gravity.Clone();
        clone._candidates = [];
        clone._growing = [];
        clone._quietSince = Never;
        return clone;
    }

    public void EnableHandleInput() => CanHandleInput = true;

    public void DisableHandleInput() => CanHandleInput = false;

    public virtual void ExecuteInteractionInfos(IPlayGameController controller, IEnumerable<IInteraction> interactions)
    {
        foreach (var interaction in interactions) ExecuteInteractionInfo(controller, interaction);
    }

    protected void Initialize()
    {
        Combo = 0;
        _comboFrame = 0;
        _isFalling = _isArriving = false;
        StateChanged = false;
    }

    /// <summary>At rest: also the last gravity pass found nothing to move.</summary>
    protected bool IsSettled(IPlayGameController controller) => !_isFalling && !_isArriving && controller.IsBoardStable();

    /// <summary>One frame of a board that is not at rest.</summary>
    protected void DropAndMatch(IPlayGameController controller)
    {
        Land();
        var changes = controller.Tally.Changes;
        ValidateEntities(controller);
        _isArriving = controller.Tally.Changes != changes;
        FindDroppableTiles(controller);
        FindMatch(controller);
    }

    /// <summary>Has to come before each pass.</summary>
    protected void Land() => _gravity.Land();

    /// <summary>One gravity pass; true when something has moved.</summary>
    protected virtual bool FindDroppableTiles(IPlayGameController controller)
    {
        _isFalling = _gravity.Pass(controller, CanSpawnByGlobalSetting);
        StateChanged |= _isFalling;
        return _isFalling;
    }

    /// <summary>
    /// Every shape is looked for on the whole board before the next shape's turn comes. A tile whose run ends at a busy
    /// tile of its colour is left for later, with all that would match with it: the match may still grow. So is one whose
    /// piece is about to fall on.
    /// </summary>
    protected virtual void FindMatch(IPlayGameController controller)
    {
        if (controller.Tally.Checked == 0) return;

        var isMoving = _isFalling || controller.Tally.Locks > 0;
        var strategy = controller.Initializer.InteractionStrategy;
        _candidates.Clear();
        _growing.Clear();
        foreach (var tile in controller.PlayingTiles)
        {
            if (!tile.Checked || tile.IsLocked()) continue;
            if (!strategy.MayMatch(controller, tile, byInput: false))
            {
                tile.Checked = false;
                continue;
            }

            var match = InteractionHelper.CreateMatchData(controller, tile, byInput: false);
            var isMatch = match.MatchCondition is not null;
            var mayFallOn = isMoving && tile.DropCount != 0;
            if (match.Temporary)
            {
                _growing.Add(tile);
            }
            else if (!(isMatch && mayFallOn))
            {
                tile.Checked = false;
                if (isMatch) _candidates.Add(tile);
            }

            match.Abandon();
        }

        while (_growing.Count > 0 && HoldBack(controller) > 0)
        {
        }

        if (_candidates.Count > 0) ExecuteMatches(controller);
    }

    protected void ExecuteInteractionInfo(IPlayGameController controller, IInteraction interaction)
    {
        _gravity.Restart();
        StateChanged = true;
        if (_comboFrame != controller.FrameCount)
        {
            _comboFrame = controller.FrameCount;
            Combo++;
        }

        interaction.PreExecute(controller);
        interaction.Execute(controller, Combo);
        interaction.PostExecute(controller);
    }

    // Apart from the search, which runs every frame: a lambda costs its whole method something, reached or not.
    private int HoldBack(IPlayGameController controller) => _candidates.RemoveAll(tile => WaitsForOthers(controller, tile));

    private bool WaitsForOthers(IPlayGameController controller, Tile tile)
    {
        var match = InteractionHelper.CreateMatchData(controller, tile, byInput: false);
        var waits = match.MatchedTiles.Any(_growing.Contains);
        match.Abandon();
        if (!waits) return false;

        tile.Checked = true;
        _growing.Add(tile);
        return true;
    }

    private void ExecuteMatches(IPlayGameController controller)
    {
        var found = 0;
        foreach (var condition in controller.MatchConditions)
        {
            foreach (var tile in _candidates)
            {
                var match = InteractionHelper.CreateMatchData(controller, tile, byInput: false);
                if (!condition.CanMatch(match))
                {
                    match.Abandon();
                    continue;
                }

                match.MatchCondition = condition;
                found += match.MatchedTiles.Count + 1;
                ExecuteInteractionInfo(controller, match);
            }
        }

        if (found > 0) controller.OnCascade(found);
    }

    private async Task Interact(IPlayGameController controller, Tile[] tiles)
    {
        if (await controller.Interact(tiles) is not { } interactions || controller.GetCurrentStateIndex() != Index) return;

        if (EditorLogger.EnableLog) EditorLogger.Log($"Interact: {tiles[0]}, {string.Join(',', interactions)}");
        ExecuteInteractionInfos(controller, interactions);
    }

    private static void ValidateEntities(IPlayGameController controller)
    {
        if (!controller.Tally.Knows(Nature.Validates)) return;

        foreach (var tile in controller.Tiles)
        {
            if ((tile.Entities.Nature & Nature.Validates) == 0) continue;

            foreach (var entity in tile.Entities.ToArray()) (entity as IValidateEntity)?.Validate(tile, controller);
        }
    }

    private void Leave(IPlayGameController controller) => controller.PopState(new PlayGameStateResult(StateChanged, Combo));
}

/// <summary>The play state of the swap game: pieces slip in from the side where none can come from above.</summary>
public class Match3PlayGameState(GameStateIndex index = GameStateIndex.PLAY, bool canHandleInput = false)
    : PlayGameState(index, canHandleInput, hasSideDrops: true);
